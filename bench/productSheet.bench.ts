import type { Browser } from "@playwright/test";
import { startServer } from "../backend/server";
import { median, report } from "./bench";
import { buildPage, openBrowser, serve, taskDuration } from "./browser";

const RUNS = 9;
const SLOWDOWN = 4;
/** Long enough for the menu to draw ahead and for its pictures to fade in. */
const SETTLE_MS = 1500;

/** Stamps the press, and the end of the first frame in which the sheet has risen until the price, under the name, shows. */
const WATCH_THE_SHEET = `addEventListener("pointerdown", () => {
  console.timeStamp("pressed");
  (function look() {
    const price = document.querySelector("[data-testid=product-details-price]")?.getBoundingClientRect();
    if (!price?.height || price.bottom > innerHeight) return requestAnimationFrame(look);
    scheduler.postTask(() => console.timeStamp("shown"), { priority: "user-blocking" });
  })();
}, { capture: true, once: true })`;

measureProductSheet();

async function measureProductSheet(): Promise<void> {
  const server = await startServer({ print: () => {} });
  const root = "bench/MenuPage.tsx";
  const standIns = { "@/screens/product/ProductDetailSheet": "bench/OneTextSheet.tsx" };
  const withProduct = await serve(buildPage(server, { root }));
  const withOneText = await serve(buildPage(server, { root, standIns }));
  const browser = await openBrowser();

  const ours: number[] = [];
  const theirs: number[] = [];
  for (let run = 0; run < RUNS; run += 1) {
    ours.push(await openFirstProduct(browser, withProduct));
    theirs.push(await openFirstProduct(browser, withOneText));
  }
  report(
    "main-thread work from a press on a tile until name and price show, to that of a sheet with one text",
    median(ours) / median(theirs),
    2,
  );
  process.exit();
}

/** On a new page, so that the sheet's code runs for the first time. */
async function openFirstProduct(browser: Browser, address: string): Promise<number> {
  const page = await browser.newPage({ viewport: { width: 412, height: 915 } });
  await page.goto(address);
  const tile = page.getByTestId("menu-list").getByText("Product 0");
  await tile.hover();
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
  await page.evaluate(WATCH_THE_SHEET);
  const [pressed, shown] = await Promise.all([workUntil("pressed"), workUntil("shown"), tile.click()]);
  await page.close();
  return shown - pressed;
}
