import type { Browser, Page } from "@playwright/test";
import { startServer } from "../backend/server";
import { median, report } from "./bench";
import { buildPage, mainThreadWork, openBrowser, serve } from "./browser";

const RUNS = 7;
const SLOWDOWN = 4;
/** Long enough for the sheet to come to rest, and for the cart to check itself with the server. */
const SETTLE_MS = 1500;

/** Meals with their picks, as lines of a real order have them. */
const fillCart = (lines: number) => `{
  const meal = "PICK_UP-274-1000251";
  const pick = (option) => [{ option: meal + "-" + option }];
  const choices = {
    Basting: pick("basting-2000002"),
    "Pick a side": pick("side-1000701"),
    "Pick a drink": pick("drink-1001102"),
  };
  stores.CartStore.updateUpsellModalShown();
  stores.CartStore.addOrderItems(Array(${lines}).fill({ product: meal, choices }));
}`;

/** `step()` presses the first line's plus, and ends after the frame that shows its new price and the new total. */
const DEFINE_STEP = `{
  const plus = document.querySelector("[aria-label='Increase quantity']");
  const price = document.querySelector("[aria-label^='Edit ']").parentElement.nextSibling;
  const total = document.querySelector("[data-testid=cart-totals]").lastChild;
  window.step = () => new Promise((resolve) => {
    const before = [price.textContent, total.textContent];
    plus.click();
    requestAnimationFrame(function look() {
      if (price.textContent === before[0] || total.textContent === before[1]) requestAnimationFrame(look);
      else scheduler.postTask(resolve, { priority: "user-blocking" });
    });
  });
  undefined;
}`;

measureCartStep();

async function measureCartStep(): Promise<void> {
  const server = await startServer({ print: () => {} });
  const address = await serve(buildPage(server, { root: "bench/MenuPage.tsx" }));
  const browser = await openBrowser();

  const long: number[] = [];
  const short: number[] = [];
  for (let run = 0; run < RUNS; run += 1) {
    long.push(await workOfStep(browser, address, 50));
    short.push(await workOfStep(browser, address, 2));
  }
  report(
    "main-thread work of a quantity step in an open cart of 50 lines, to that in one of 2",
    median(long) / median(short),
    3,
  );
  process.exit();
}

function workOfStep(browser: Browser, address: string, lines: number): Promise<number> {
  async function openCart(page: Page): Promise<void> {
    await page.goto(`${address}?served`);
    await page.waitForFunction("globalThis.stores?.CartStore.orderMenu?.id === 'PICK_UP-274'");
    await page.evaluate(fillCart(lines));
    await page
      .getByTestId("MENU_VIEW")
      .getByRole("button", { name: /View Order/ })
      .click();
    await page.getByTestId("cart-totals").waitFor();
    // The first step also pays for compiling its code, which would make both carts look alike.
    await page.evaluate(DEFINE_STEP);
    await page.evaluate("step()");
    await page.waitForTimeout(SETTLE_MS);
    const devTools = await page.context().newCDPSession(page);
    await devTools.send("Emulation.setCPUThrottlingRate", { rate: SLOWDOWN });
  }
  return mainThreadWork(browser, (page) => page.evaluate("step()"), openCart);
}
