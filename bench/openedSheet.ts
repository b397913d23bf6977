import type { Browser, Locator, Page } from "@playwright/test";
import { startServer } from "../backend/server";
import { median, report } from "./bench";
import { buildPage, openBrowser, serve, taskDuration } from "./browser";

type Opening = {
  what: string;
  /** The module that the sheet comes from. A sheet with one text takes its place in the build to compare with. */
  sheet: string;
  /** Brings the menu page as far as the button. */
  findButton: (page: Page) => Promise<Locator>;
  /** An XPath to the price, under the name, that stands highest on the sheet. */
  price: string;
  /** The most that it may take, to the sheet with one text. */
  goal: number;
};

const RUNS = 9;
const SLOWDOWN = 4;
/** Long enough for the menu to draw ahead and for its pictures to fade in. */
const SETTLE_MS = 1500;

/** Compares the main thread's work from a press until the opened sheet shows something, to that of a sheet with one text. */
export async function measureOpening({ what, sheet, findButton, price, goal }: Opening): Promise<void> {
  const server = await startServer({ print: () => {} });
  const root = "bench/MenuPage.tsx";
  const whole = await serve(buildPage(server, { root }));
  const withOneText = await serve(
    buildPage(server, { root, standIns: { [sheet]: "bench/OneTextSheet.tsx" } }),
  );
  const browser = await openBrowser();

  const ours: number[] = [];
  const theirs: number[] = [];
  for (let run = 0; run < RUNS; run += 1) {
    ours.push(await workOfOpening(browser, whole, findButton, price));
    theirs.push(await workOfOpening(browser, withOneText, findButton, price));
  }
  report(
    `main-thread work from a press on ${what} until name and price show, to that of a sheet with one text`,
    median(ours) / median(theirs),
    goal,
  );
  process.exit();
}

/** On a new page, so that the sheet's code runs for the first time. */
async function workOfOpening(
  browser: Browser,
  address: string,
  findButton: Opening["findButton"],
  price: string,
): Promise<number> {
  const page = await browser.newPage({ viewport: { width: 412, height: 915 } });
  // A customer's page prints nothing. Here the browser's tools would be told of each report in the midst of the press.
  await page.addInitScript("console.log = () => {}");
  await page.goto(address);
  const button = await findButton(page);
  await button.hover();
  await page.waitForTimeout(SETTLE_MS);

  const devTools = await page.context().newCDPSession(page);
  await devTools.send("Emulation.setCPUThrottlingRate", { rate: SLOWDOWN });
  await devTools.send("Performance.enable", { timeDomain: "threadTicks" });
  const workUntil = (stamp: string) =>
    new Promise<number>((resolve, reject) => {
      devTools.on(
        "Performance.metrics",
        ({ metrics, title }) => title === stamp && resolve(taskDuration(metrics)),
      );
      page.on("pageerror", reject);
    });
  await page.evaluate(watchForPrice(`//*[@data-testid="one-text"] | ${price}`));
  const [pressed, shown] = await Promise.all([workUntil("pressed"), workUntil("shown"), button.click()]);
  await page.close();
  return shown - pressed;
}

/** Stamps the press, and the end of the first frame in which the sheet has risen until the price shows. */
const watchForPrice = (path: string) => `addEventListener("pointerdown", () => {
  console.timeStamp("pressed");
  (function look() {
    const found = document.evaluate(${JSON.stringify(path)}, document, null, XPathResult.FIRST_ORDERED_NODE_TYPE);
    const price = found.singleNodeValue?.getBoundingClientRect();
    if (!price?.height || price.bottom > innerHeight) return requestAnimationFrame(look);
    scheduler.postTask(() => console.timeStamp("shown"), { priority: "user-blocking" });
  })();
}, { capture: true, once: true })`;
