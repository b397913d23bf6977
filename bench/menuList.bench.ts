import type { Browser, Page } from "@playwright/test";
import { type LocalServer, startServer } from "../backend/server";
import { median, report } from "./bench";
import { buildPage, openBrowser, serve, watchForDraws } from "./browser";

const RUNS = 5;
const SLOWDOWN = 4;
/** Three seconds' worth. By the clock, a busy machine would skip most rows of both lists and so compare nothing. */
const SCROLL_FRAMES = 180;
/** Long enough for a list to draw ahead and for its pictures to fade in. */
const SETTLE_MS = 1500;

type Scroll = { work: number; longestTask: number; blankFrames: number };
type TraceEvent = { name: string; pid: number; tid: number; tdur?: number; args: { name?: string } };

/** Scrolls a step in each frame, and counts those in which the space left for rows not yet drawn is in view. */
const SCROLL_AND_COUNT_BLANKS = `(async () => {
  const list = document.querySelector("[data-testid=menu-list]");
  const { top, bottom } = list.getBoundingClientRect();
  let blankFrames = 0;
  for (let frame = 1; frame <= ${SCROLL_FRAMES}; frame += 1) {
    await new Promise(requestAnimationFrame);
    list.scrollTop = ((list.scrollHeight - list.clientHeight) * frame) / ${SCROLL_FRAMES};
    const gaps = [...list.firstChild.children].filter((child) => !child.firstChild && child.style.height);
    const boxes = gaps.map((gap) => gap.getBoundingClientRect());
    if (boxes.some((box) => Math.min(box.bottom, bottom) - Math.max(box.top, top) > 1)) blankFrames += 1;
  }
  return blankFrames;
})()`;

measureMenuList();

async function measureMenuList(): Promise<void> {
  const server = await startServer({ print: () => {} });
  const address = await serve(buildPage(server, { root: "bench/MenuPage.tsx" }));
  const browser = await openBrowser();

  const menu: Scroll[] = [];
  const plain: Scroll[] = [];
  for (let run = 0; run < RUNS; run += 1) {
    menu.push(await scrollToEnd(browser, address));
    plain.push(await scrollToEnd(browser, `${address}?plain`));
  }
  const usual = (runs: Scroll[], figure: keyof Scroll) => median(runs.map((run) => run[figure]));
  const ratio = (figure: keyof Scroll) => usual(menu, figure) / usual(plain, figure);

  report("main-thread work to scroll through 300 products, to that of a plain list", ratio("work"), 2);
  report("the longest task meanwhile, to that of a plain list", ratio("longestTask"), 2);
  report(
    `frames with blank rows in view meanwhile (the plain list has ${usual(plain, "blankFrames")})`,
    usual(menu, "blankFrames"),
    0,
  );
  report(
    "other tiles drawn again when one product is added",
    await countOtherTilesDrawn(browser, address, server),
    0,
  );
  process.exit();
}

async function openList(browser: Browser, address: string, script = ""): Promise<Page> {
  const page = await browser.newPage({ viewport: { width: 412, height: 915 } });
  await page.addInitScript(script);
  await page.goto(address);
  await page.getByTestId("menu-list").getByText("Product 0").waitFor();
  await page.waitForTimeout(SETTLE_MS);
  return page;
}

async function scrollToEnd(browser: Browser, address: string): Promise<Scroll> {
  const page = await openList(browser, address);
  const devTools = await page.context().newCDPSession(page);
  await devTools.send("Emulation.setCPUThrottlingRate", { rate: SLOWDOWN });

  await browser.startTracing(page, { categories: ["disabled-by-default-devtools.timeline"] });
  const blankFrames = await page.evaluate<number>(SCROLL_AND_COUNT_BLANKS);
  // What a list puts off until it stands still counts too.
  await page.waitForTimeout(SETTLE_MS);
  const tasks = findTaskTimes(JSON.parse(String(await browser.stopTracing())).traceEvents);

  await page.getByText("Product 299").waitFor();
  await page.close();
  return { work: tasks.reduce((sum, time) => sum + time), longestTask: Math.max(...tasks), blankFrames };
}

/** Each task's time on the processor: that of the clock would count what else the machine does. */
function findTaskTimes(events: TraceEvent[]): number[] {
  const mainThreads = events.filter(({ args }) => args?.name === "CrRendererMain");
  return events
    .filter(({ name }) => name === "RunTask")
    .filter((task) => mainThreads.some(({ pid, tid }) => pid === task.pid && tid === task.tid))
    .map(({ tdur = 0 }) => tdur / 1000);
}

async function countOtherTilesDrawn(browser: Browser, address: string, server: LocalServer): Promise<number> {
  // The server doesn't know the product. It would refuse it, and the menu would be loaded anew.
  server.holdNext("ValidateOrder");
  const product = "PICK_UP-274-1000001";
  const page = await openList(browser, address, watchForDraws(/^food-tile-(.*\d)$/));
  await page.evaluate(`drawn.clear(); void stores.CartStore.addOrderItem({ product: "${product}" })`);
  await page.getByRole("button", { name: /View Order/ }).waitFor();
  await page.waitForTimeout(SETTLE_MS);
  const drawn = await page.evaluate<string[]>("[...drawn]");
  if (!drawn.includes(product)) throw new Error("The added product's own tile wasn't drawn");
  return drawn.length - 1;
}
