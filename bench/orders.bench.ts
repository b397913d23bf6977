import type { Page } from "@playwright/test";
import { type LocalServer, startServer } from "../backend/server";
import { startSession } from "../testing/startSession";
import { median, report } from "./bench";
import { buildPage, mainThreadWork, openBrowser, serve, watchForDraws } from "./browser";

const RUNS = 5;
/** Long enough for the list to draw ahead and for its pictures to fade in. */
const SETTLE_MS = 1500;

measureOrdersTab();

async function measureOrdersTab(): Promise<void> {
  const server = await startServer({ print: () => {} });
  const address = await serve(buildPage(server, { root: "bench/MenuPage.tsx" }));
  const browser = await openBrowser();
  const signInWith = (orderCount: number) => (page: Page) => signIn(page, address, server, orderCount);

  const long: number[] = [];
  const short: number[] = [];
  for (let run = 0; run < RUNS; run += 1) {
    long.push(await mainThreadWork(browser, openOrdersTab, signInWith(500)));
    short.push(await mainThreadWork(browser, openOrdersTab, signInWith(20)));
  }
  report(
    "main-thread work to open the orders tab with 500 orders, to that with 20",
    median(long) / median(short),
    2,
  );

  const page = await browser.newPage({ viewport: { width: 412, height: 915 } });
  await page.addInitScript(watchForDraws(/^past-order-(\d+)$/));
  await signInWith(20)(page);
  report("cards of orders drawn again when a line is added to the cart", await countCardsDrawn(page), 0);
  process.exit();
}

/** On the menu tab, as a member whose four usual orders repeat up to that count. */
async function signIn(page: Page, address: string, server: LocalServer, orderCount: number): Promise<void> {
  server.reset();
  const mia = server.world.members.find(({ givenName }) => givenName === "Mia");
  if (!mia) throw new Error("Mia is no member");
  mia.orders = Array.from({ length: orderCount / mia.orders.length }, () => mia.orders)
    .flat()
    .map((order, number) => ({ ...order, id: `${number}` }));

  await page.addInitScript(
    `for (const [key, value] of ${JSON.stringify(startSession(server, "mia@example.com"))}) localStorage.setItem(key, value)`,
  );
  await page.goto(`${address}?served`);
  await page.waitForFunction("globalThis.stores?.CartStore.orderMenu?.id === 'PICK_UP-274'");
  await page.evaluate("stores.MemberStore.loadProfile().then(() => {})");
  await page.waitForFunction(
    `!stores.PastOrdersStore.loading && stores.PastOrdersStore.orders.length === ${orderCount}`,
  );
  await page.waitForTimeout(SETTLE_MS);
}

/** By the page's own means: Playwright's search for an element would count as its work. */
async function openOrdersTab(page: Page): Promise<void> {
  await page.evaluate(`document.querySelector("[role=tab][aria-label=Orders]").click()`);
  await page.waitForFunction(`!!document.querySelector("[data-testid=past-order-0]")`);
  await page.waitForTimeout(SETTLE_MS);
}

async function countCardsDrawn(page: Page): Promise<number> {
  await openOrdersTab(page);
  if (await page.evaluate("drawn.size === 0")) throw new Error("The cards' first draw wasn't noticed");
  // A product of the first order.
  await page.evaluate(
    `drawn.clear(); void stores.CartStore.addOrderItem({ product: "PICK_UP-274-1000709" })`,
  );
  await page.getByRole("button", { name: /View Order/ }).waitFor();
  await page.waitForTimeout(SETTLE_MS);
  return page.evaluate<number>("drawn.size");
}
