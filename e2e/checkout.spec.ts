/*
 * Runs the checkout end to end against a local server: split payments, card entry, refusals, lost
 * connections, reloads, and ways back during a payment. Before each test Mia's past orders are
 * cleared, she is signed in, a restaurant is chosen and a burger lies in the cart below the
 * suggestions; checkOut then goes on to the payment sheet. Many tests hold, replace or count the
 * answers to CreateOrder, because an order must be neither lost nor sent twice. The page shows
 * dollars, while the split sent to the server is in cents.
 */
import { expect, type Page } from "@playwright/test";
import {
  addProduct,
  button,
  chooseRestaurant,
  findMia,
  heading,
  openAsMember,
  press,
  pressTab,
  tapTwice,
} from "./steps";
import { test } from "./test";

const bank = (page: Page) => page.getByRole("dialog", { name: "Confirm your payment" });
/**
 * Exact, since a short label such as CVV could otherwise match inside a longer one.
 */
const field = (page: Page, name: string) => page.getByLabel(name, { exact: true });
const method = (page: Page, name: string) => page.getByRole("radio", { name });
const expectConfirmation = (page: Page) => expect(heading(page, "Get excited")).toBeVisible();

/** To the cart, with a burger in it and the upsell sheet above. */
async function fillCart(page: Page): Promise<void> {
  await addProduct(page, "Classic Burger", ["Chicken Breast", "Hot"]);
  await press(page, /View Order/);
}

async function checkOut(page: Page): Promise<void> {
  await press(page, "Continue to checkout");
  await press(page, "Checkout");
  // The payment sheet has to be up before a test touches it.
  await expect(button(page, "Credit/debit card")).toBeVisible();
}

test.beforeEach(async ({ page, server }) => {
  // Mia gets a fresh list before she signs in, so the orders found in a test are those which that
  // test placed. A reference to the list has to be taken after this line.
  findMia(server).orders = [];
  await openAsMember(page, server);
  await chooseRestaurant(page);
  await fillCart(page);
});

test("points and a card with a step at the bank pay one order, and a second one follows", async ({
  page,
  server,
}) => {
  const mia = findMia(server);
  await checkOut(page);
  await page.getByRole("switch", { name: "Redeem Zesta-Points" }).click();
  await press(page, "Points amount in dollars");
  // The newline is typed as Enter, which commits the amount.
  await page.keyboard.type("4.2\n");
  await method(page, "Ending 3336").click();
  await expect(page.getByTestId("checkout-totals")).toHaveText(
    "Subtotal$12.95Zesta-Perks Points 4.20pts-$4.20Total$8.75",
  );

  // A tap beside the bank's dialog would close that.
  const firstAnswer = server.holdNext("CreateOrder");
  await tapTwice(page, "Confirm");
  firstAnswer.release();
  await expect(bank(page)).toContainText("$8.75");
  await press(page, "Approve");
  await expectConfirmation(page);
  await expect(page.getByTestId("order-totals-section")).toContainText(
    "Subtotal$12.95Zesta-Perks Points 4.20pts-$4.20Total$8.75",
  );
  const orderTotalSplitArray = [
    { paymentType: "LOYALTY", orderTotal: 4_20 },
    { paymentType: "CREDIT_CARD", orderTotal: 8_75 },
  ];
  const sent = { input: { orderTotalSplitArray } };
  // Two requests with the same split are right here, one before the bank's step and one after the
  // approval. A third would mean that the double tap got through.
  expect(server.received("CreateOrder")).toMatchObject([sent, sent]);
  expect(mia).toMatchObject({
    // 42.50, less 4.20 spent, and 0.88 earned.
    balances: { points: 39.18 },
    orders: [{ orderTotal: 12.95, orderTotalSplitArray }],
  });

  // The way back must not lead into a checkout that has been paid, so the confirmation still has
  // to be there.
  await page.goBack();
  await expectConfirmation(page);
  await press(page, "Close");
  await fillCart(page);
  await checkOut(page);
  // The first order's card isn't carried over: until a method is picked, the button asks for one
  // and stays disabled.
  await expect(button(page, "Select a payment method")).toBeDisabled();
  await method(page, "Google Pay").click();
  await press(page, "Confirm");
  await tapTwice(page, "Pay");
  await expect(heading(page, "Order Reference #274-1001")).toBeVisible();
  // The first order took two requests and this one adds a single one, although Pay was tapped
  // twice.
  expect(server.received("CreateOrder")).toHaveLength(3);
  // The newest order comes first. The empty object matches whatever the earlier order holds, but
  // the list must still have exactly two entries.
  expect(mia.orders).toMatchObject([
    { orderTotalSplitArray: [{ paymentType: "GOOGLE_PAY", orderTotal: 12_95 }] },
    {},
  ]);
});

test("a card is corrected in its middle, leaves no trace, and gives way to another when it is refused", async ({
  page,
  server,
}) => {
  // Collects console lines and requests from before the card is typed; the address, the history
  // state and the page's storage join them at the end.
  const traces: string[] = [];
  page.on("console", (line) => traces.push(line.text()));
  page.on("request", (request) => traces.push(request.url(), request.postData() ?? ""));
  await checkOut(page);
  await press(page, "Credit/debit card");

  const number = field(page, "Credit Card Number");
  await number.pressSequentially("4222 9922x22222220");
  // The field now reads 4222 9922 2222 2220. Twelve steps from the end, two of them over spaces,
  // put the caret right behind 99, which the two Backspaces take out.
  for (let step = 0; step < 12; step++) await page.keyboard.press("ArrowLeft");
  await page.keyboard.press("Backspace");
  await page.keyboard.press("Backspace");
  await expect(number).toHaveValue("4222 2222 2222 20");
  await page.keyboard.type("13");
  await expect(number).toHaveValue("4222 1322 2222 2220");
  // From behind the 3, three steps lead over the 3, the 1 and the space. The caret then stands
  // before the space, and the first Delete must take the 1 rather than stop at the space.
  await page.keyboard.press("ArrowLeft");
  await page.keyboard.press("ArrowLeft");
  await page.keyboard.press("ArrowLeft");
  await page.keyboard.press("Delete");
  await page.keyboard.press("Delete");
  await page.keyboard.type("22");
  await expect(number).toHaveValue("4222 2222 2222 2220");

  await field(page, "EXP. Date").pressSequentially("12");
  // One Backspace has to take the 2 and leave the 1. With 130 typed after it the digits are 1130,
  // shown as 11/30.
  await page.keyboard.press("Backspace");
  await page.keyboard.type("130");
  await expect(field(page, "EXP. Date")).toHaveValue("11/30");
  await field(page, "CVV").fill("737");
  await field(page, "Cardholder Name").fill("Mia Example");
  await tapTwice(page, "SAVE");
  await expect(button(page, "Confirm")).toBeEnabled();
  // Two taps on SAVE may only save: the second must not reach Confirm and send an order.
  expect(server.received("CreateOrder")).toEqual([]);

  await press(page, "Confirm");
  await expect(page.getByText("Your card was declined.")).toBeVisible();
  await press(page, "Try again");
  await method(page, "Ending 1111").click();
  await press(page, "Confirm");
  await expectConfirmation(page);
  expect(findMia(server).orders).toHaveLength(1);
  traces.push(
    await page.evaluate(() => JSON.stringify([location.href, history.state, localStorage, sessionStorage])),
  );
  // Looks for the number's first eight digits with or without the space, and for the CVV as a
  // quoted string, including the escaped quote of JSON inside JSON. A bare 737 would also match
  // inside unrelated numbers.
  expect(traces.join()).not.toMatch(/4222 ?2222|"737\\?"/);
});

test("a link and a tapped message wait until a payment's outcome has been read", async ({ page, server }) => {
  test.slow();
  // Kept by reference and read after each payment, which works as long as the server adds to this
  // same list.
  const { orders } = findMia(server);
  await checkOut(page);
  await method(page, "Ending 1111").click();
  const answer = server.holdNext("CreateOrder");
  await press(page, "Confirm");
  await answer.asked;
  // The address changes between the request and its answer, when leaving the sheet would hide
  // whether the order went through.
  await page.evaluate('location.hash = "/menu"');
  answer.release();
  await expectConfirmation(page);
  await press(page, "Close");
  await expect(page.getByTestId("MENU_VIEW")).toBeInViewport();
  expect(orders).toHaveLength(1);

  await fillCart(page);
  await checkOut(page);
  await method(page, "Ending 3336").click();
  await press(page, "Confirm");
  await expect(bank(page)).toBeVisible();
  // This time the message is tapped while the bank's dialog is up, and the offers may open only
  // once the confirmation has been closed.
  await page.evaluate('standIns.push.open({ data: { route: "Offers" } })');
  await press(page, "Approve");
  await expectConfirmation(page);
  await press(page, "Close");
  await expect(heading(page, "Your Offers")).toBeInViewport();
  expect(orders).toHaveLength(2);
});

test("nothing is sent while offline, and an order without an answer is sent once", async ({
  context,
  page,
  server,
}) => {
  await checkOut(page);
  await method(page, "Ending 1111").click();
  await context.setOffline(true);
  await press(page, "Confirm");
  await expect(page.getByText("You're offline, so your order wasn't sent.")).toBeVisible();
  await context.setOffline(false);
  await press(page, "Try again");

  const answer = server.holdNext("CreateOrder");
  // The page's clock is taken over at its present time, so that half a minute of waiting can be
  // skipped while the order is under way.
  await page.clock.install({ time: await page.evaluate(() => Date.now()) });
  await press(page, "Confirm");
  await answer.asked;
  await page.goBack();
  await page.clock.fastForward(30_000);
  // The held answer is never released in this test, so the passing of time alone has to bring up
  // this message.
  await expect(page.getByText("Sorry we're still processing your order")).toBeVisible();
  await press(page, "Return to Menu");
  await expect(heading(page, "Your order")).toBeVisible();
  // One request in all: the attempt made offline didn't reach the server, and neither the way back
  // nor the wait sent another.
  expect(server.received("CreateOrder")).toHaveLength(1);
  expect(findMia(server).orders).toHaveLength(1);
});

test("an order whose answer a gateway lost doesn't read as refused", async ({ page, server }) => {
  await checkOut(page);
  await method(page, "Ending 1111").click();
  // A 502 doesn't tell whether the order was placed, so the page has to speak of processing and
  // not of a refusal.
  server.answerNext("CreateOrder", { status: 502, errors: [{ message: "Bad gateway" }] });
  await press(page, "Confirm");
  await expect(page.getByText("Sorry we're still processing your order")).toBeVisible();
  await expect(page.getByText("Unable to process order")).toHaveCount(0);
});

test("an order that was placed as the page reloaded stands among the member's orders", async ({
  page,
  server,
}) => {
  await checkOut(page);
  await method(page, "Ending 1111").click();
  const answer = server.holdNext("CreateOrder");
  await press(page, "Confirm");
  await answer.asked;
  // The order already exists on the server at this point, although its answer is still held back.
  const [order] = findMia(server).orders;
  // Set up before the reload, so that the response can't slip past. It is known by the order's id
  // in quotes, as it stands in JSON.
  const history = page.waitForResponse(async (response) => {
    return response.url().endsWith("/graphql") && (await response.text()).includes(`"${order?.id}"`);
  });
  await page.reload();

  await history;
  await expect(page.getByRole("dialog", { name: "Your order was placed" })).toBeVisible();
  await press(page, "OK");
  await pressTab(page, "Menu");
  await expect(heading(page, "Order details")).toBeVisible();
  // Without this button the cart is empty, so the same order can't be sent again from it.
  await expect(button(page, /View Order/)).toHaveCount(0);
  expect(server.received("CreateOrder")).toHaveLength(1);
});

test("who reloads the page at the bank is asked to wait if they have approved, but not in another tab", async ({
  context,
  page,
}) => {
  const notice = (tab: Page) => tab.getByRole("dialog", { name: "The app was closed while you paid" });
  await checkOut(page);
  await method(page, "Ending 3336").click();
  await press(page, "Confirm");
  await expect(bank(page)).toBeVisible();
  // Tabs of one context share their local storage, so a notice that went by that alone would show
  // up in both.
  const otherTab = await context.newPage();
  await otherTab.goto("/");
  await pressTab(otherTab, "Orders");

  await page.reload();
  await expect(notice(page)).toContainText("Please wait for it before you order again.");
  await expect(notice(otherTab)).toHaveCount(0);
});

test("a way back that is taken as the order is placed doesn't lose the confirmation", async ({ page }) => {
  await checkOut(page);
  await method(page, "Ending 1111").click();
  // Goes back the moment Confirm leaves the document, which would be hard to time from outside the
  // page. The observer stops first, as later changes would otherwise go back again.
  await button(page, "Confirm").evaluate((confirm) => {
    const observer = new MutationObserver(() => {
      if (confirm.isConnected) return;
      observer.disconnect();
      history.back();
    });
    observer.observe(document.body, { childList: true, subtree: true });
  });
  await press(page, "Confirm");
  await expectConfirmation(page);
});

test("the sheet's header stays in reach when the browser scrolls to Confirm", async ({ page }) => {
  await checkOut(page);
  // A script's scrollIntoView can also move ancestors that a finger can't scroll, and could so
  // push the header off the screen.
  await page.getByTestId("confirm-button").evaluate((confirm) => confirm.scrollIntoView());
  await expect(button(page, "Close")).toBeInViewport({ ratio: 1 });
});

test("on a small screen too, whoever can press Confirm can read what they pay", async ({ page }) => {
  await page.setViewportSize({ width: 360, height: 640 });
  await checkOut(page);
  await method(page, "Google Pay").click();
  // A ratio of 1 asks for the whole element; by default any visible part would do.
  await expect(button(page, "Confirm")).toBeInViewport({ ratio: 1 });
  await expect(page.getByTestId("amount-to-pay")).toBeInViewport({ ratio: 1 });
  await expect(page.getByTestId("amount-to-pay")).toHaveText("You pay$12.95");
});

test("a wallet's token that comes while the sheet slides away pays nothing", async ({ page, server }) => {
  await checkOut(page);
  await method(page, "Google Pay").click();
  await press(page, "Confirm");
  // The wallet gives no answer of its own, so the payment stays open until the event is emitted by
  // hand below.
  await page.evaluate('standIns.payments.nextAnswer = "never"');
  await press(page, "Pay");
  // A trial click waits until Close can be pressed but doesn't press it. The listener set up next
  // therefore hears the click that really closes the sheet.
  await button(page, "Close").click({ trial: true });
  // Capturing lets this listener hear the click ahead of the app's handlers, and the timeout puts
  // the token after them, when closing has begun.
  await page.evaluate(`addEventListener("click", () =>
    setTimeout(() => standIns.payments.walletEvents.emit("onGooglePaySuccess", "late")), { capture: true, once: true })`);
  await press(page, "Close");

  // The sheet has to be gone before the requests are counted, so that the late token has had its
  // chance to send an order.
  await expect(page.getByTestId("confirm-button")).toHaveCount(0);
  await press(page, /View Order/);
  await expect(button(page, "Checkout")).toBeEnabled();
  expect(server.received("CreateOrder")).toEqual([]);
});
