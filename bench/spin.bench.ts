import { startServer } from "../backend/server";
import { startSession } from "../testing/startSession";
import { report } from "./bench";
import { buildPage, openBrowser, serve } from "./browser";

/** Long enough for the start's loads to end, and for the wheel's picture to fade in. */
const SETTLE_MS = 3000;

/** Counts each time that React draws anything at all, as its developer tools would. */
const COUNT_DRAWS = `window.draws = 0;
  window.__REACT_DEVTOOLS_GLOBAL_HOOK__ = { supportsFiber: true, inject: () => 1, onCommitFiberRoot: () => draws++ }`;

/** Presses the hub, and gives the count as it stood in the last frame that moved the wheel before the prize showed. */
const WATCH_ONE_SPIN = `(async () => {
  const wheel = document.querySelector("[data-testid=wheel]");
  const seen = { frames: 0, draws: 0 };
  draws = 0;
  document.querySelector("[aria-label=Spin]").click();
  for (let angle; !document.querySelector("[data-testid=promotion-card]"); await new Promise(requestAnimationFrame)) {
    if (wheel.style.transform !== angle) Object.assign(seen, { frames: seen.frames + 1, draws });
    angle = wheel.style.transform;
  }
  return seen;
})()`;

measureSpin();

async function measureSpin(): Promise<void> {
  const server = await startServer({ print: () => {} });
  const address = await serve(buildPage(server));
  const page = await (await openBrowser()).newPage({ viewport: { width: 412, height: 915 } });
  const session = JSON.stringify(startSession(server, "mia@example.com"));
  await page.addInitScript(`for (const [key, value] of ${session}) localStorage.setItem(key, value)`);
  await page.addInitScript(COUNT_DRAWS);
  await page.goto(address);
  await page.getByRole("tab", { name: "More" }).click();
  await page.evaluate(`standIns.push.open({ data: { route: "SpinToWin" } })`);
  await page.getByTestId("wheel").waitFor();
  await page.waitForTimeout(SETTLE_MS);

  const { frames, draws } = await page.evaluate<{ frames: number; draws: number }>(WATCH_ONE_SPIN);
  if (draws === 0) throw new Error("No draw was seen, not even that of the press");
  report(`draws of the whole app during one spin of ${frames} frames`, draws, 10);
  process.exit();
}
