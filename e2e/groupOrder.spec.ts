/*
 * Plays group orders at one restaurant table, from the invitation to the payment, with the host
 * and the guest on pages of their own. The helpers are legs of that journey and each starts where
 * another ends: openGroup leaves the host before the invitation, addBurger goes from there to the
 * cart, and payByCard from the cart to the confirmation. What a second person does comes either
 * through a real guest page or as a cart put straight into the server's world. The tests then
 * compare the screens with the orders and requests that the server holds.
 */
import { expect, type Page } from "@playwright/test";
import type { LocalServer } from "../backend/server";
import {
  addProduct,
  button,
  enterSmsCode,
  fillIn,
  findRestaurant,
  heading,
  openAsMember,
  openOrderSettings,
  openSignIn,
  press,
  saveOrderSettings,
  signIn,
} from "./steps";
import { test } from "./test";

const dialog = (page: Page, name: string) => page.getByRole("dialog", { name });
/**
 * Gives undefined when no member has that name, so even a check for an empty list fails on a
 * misspelt one.
 */
const ordersOf = ({ world }: LocalServer, name: string) =>
  world.members.find(({ givenName }) => givenName === name)?.orders;

/** Mia opens "Book club" at table 7, and stands before its invitation. */
async function openGroup(page: Page, server: LocalServer): Promise<void> {
  await openAsMember(page, server);
  await openOrderSettings(page);
  await press(page, "Dine in");
  await findRestaurant(page, "Southbank");
  await fillIn(page, { "Table Number": "7" });
  await saveOrderSettings(page);
  await press(page, "Start group order");
  await page.getByRole("radio", { name: "Everyone chooses" }).click();
  await fillIn(page, { "Group name": "Book club" });
  await press(page, "Invite group");
  await expect(heading(page, "Book club")).toBeVisible();
}

/** Noah, who isn't signed in, follows the link and has a mousse in his cart. */
async function joinWithMousse(page: Page, server: LocalServer, link: string): Promise<void> {
  await page.goto(link);
  await openSignIn(page);
  await signIn(page, "noah@example.com", "Noah-eats-2");
  await enterSmsCode(page, server);
  await press(page, "Maybe later");
  // Waits until the name from the account has been filled in, so that Noah doesn't join without
  // one.
  await expect(page.getByRole("textbox", { name: "Your name field" })).toHaveValue("Noah");
  await doubleClick(page, "Join Group Order");
  await addProduct(page, "Chocolate Mousse");
  await openCart(page);
}

/** The second click finds what lay under the button. */
async function doubleClick(page: Page, name: string): Promise<void> {
  const target = button(page, name);
  await target.click();
  await expect(target).toBeHidden();
  // The mouse still rests where the first click left it, and the button is gone by now. So this
  // press lands on whatever the next screen shows at that spot, and that must not upset the steps
  // that follow.
  await page.mouse.down({ clickCount: 2 });
  await page.mouse.up({ clickCount: 2 });
}

async function openCart(page: Page): Promise<void> {
  await press(page, /View Order/);
  await press(page, "Continue to checkout");
}

/** From the invitation to the host's cart. */
async function addBurger(page: Page): Promise<void> {
  // The name alone may also match a button that is only labelled Close; the filter keeps the one
  // that shows the word.
  await button(page, "Close").filter({ hasText: "Close" }).click();
  await addProduct(page, "Classic Burger", ["Chicken Breast", "Hot"]);
  await openCart(page);
}

/**
 * Starts in the cart and needs a member with a saved card that ends in 1111. Its counterpart
 * payWithNewCard starts one step later, when Checkout has been pressed already.
 */
async function payByCard(page: Page): Promise<void> {
  await press(page, "Checkout");
  await page.getByRole("radio", { name: "Ending 1111" }).click();
  await press(page, "Confirm");
}

async function payWithNewCard(page: Page): Promise<void> {
  await press(page, "Credit/debit card");
  await fillIn(page, {
    "Credit Card Number": "4111111111111111",
    "EXP. Date": "1130",
    CVV: "737",
    "Cardholder Name": "Noah",
  });
  await press(page, "SAVE");
  await press(page, "Confirm");
}

test.beforeEach(({ server }) => {
  // With the earlier orders gone, the tests can count what they have ordered themselves, as in
  // "none for Noah" or "two for Mia".
  for (const member of server.world.members) member.orders = [];
});

test("two people at one table get one order, which the host pays, and then each orders for themselves", async ({
  context,
  otherPage: guest,
  page: host,
  server,
}) => {
  test.slow();
  await openGroup(host, server);
  // Has to come before the copying and reading below, since the page may not read the clipboard
  // without it.
  await context.grantPermissions(["clipboard-read", "clipboard-write"]);
  await press(host, "Copy link");
  await dialog(host, "Link copied").getByRole("button", { name: "OK" }).click();
  // The guest follows what was really copied, so a wrong link in the clipboard fails the test when
  // he tries to join.
  const link = await host.evaluate(() => navigator.clipboard.readText());

  await joinWithMousse(guest, server, link);
  await press(guest, "Add to group order");
  await expect(guest.getByText("You're all set")).toBeVisible();

  await addBurger(host);
  // Noah's dish comes in from another page, so it gets more time than a change made on this one.
  // The poll below then waits for a validation with exactly two items, the burger and the mousse;
  // the empty objects ask only for their number.
  await expect(heading(host, "Noah")).toBeVisible({ timeout: 30_000 });
  // The cart checks itself with the new line, and takes no press meanwhile.
  await expect
    .poll(() => server.received("ValidateOrder").at(-1))
    .toMatchObject({ input: { orderItems: [{}, {}] } });
  await payByCard(host);
  await expect(host.getByTestId("order-totals-section")).toContainText("Total$18.90");

  expect(ordersOf(server, "Noah")).toEqual([]);
  // One order under the host's name holds both dishes: 1295 for the burger and 595 for the mousse
  // make 1890 cents, in a single payment.
  expect(ordersOf(server, "Mia")).toMatchObject([
    {
      orderTotalSplitArray: [{ orderTotal: 18_90 }],
      orderItems: [{ name: "Classic Burger" }, { name: "Chocolate Mousse" }],
    },
  ]);

  // The group is over once it is paid for. The host changes from the table to pick up, and the new
  // order must show that rather than the old table.
  await press(host, "Close");
  await press(host, /^Dine in .*Southbank/);
  await press(host, "Pick up");
  await saveOrderSettings(host);
  await addProduct(host, "Chocolate Mousse");
  await openCart(host);
  await payByCard(host);
  await expect(host.getByTestId("order-details-card")).toContainText("Pick up");

  await press(guest, "Close");
  await addProduct(guest, "Chocolate Mousse");
  await openCart(guest);
  await press(guest, "Checkout");
  await payWithNewCard(guest);
  await expect(guest.getByTestId("order-totals-section")).toContainText("Total$5.95");
  expect(ordersOf(server, "Noah")).toMatchObject([{ orderItems: [{ name: "Chocolate Mousse" }] }]);
  // The group's order and the pick up order. A third would mean that the guest's own mousse had
  // gone to the host.
  expect(ordersOf(server, "Mia")).toHaveLength(2);
});

test("a table of twelve that loses two dishes on the way to the payment pays for all others at once", async ({
  page: host,
  server,
}) => {
  test.slow();
  const MOUSSE = "1000902";
  const TART = "1000901";
  const CHIPS = "1000701";
  // Changes only the server's world. The open page isn't told, and finds out at its next check.
  const sellOut = (plu: string) => server.world.restaurants.find(({ id }) => id === "274")?.soldOut.push(plu);
  // Puts a guest's finished cart into the first group without a browser. The group must exist by
  // then, or the optional chaining drops the cart silently. The name serves as the id too, so each
  // guest needs a different one. Chips, for example, become the product DINE_IN-274-1000701.
  const handIn = (name: string, plus: string[]) => {
    const cartItems = plus.map((plu) => ({ product: `DINE_IN-274-${plu}`, quantity: 1, choices: {} }));
    server.world.groups[0]?.carts.push({ id: name, name, cartItems });
  };
  async function readNotice(name: string): Promise<void> {
    const notice = dialog(host, "Your order has been updated");
    await expect(notice).toContainText(name);
    await notice.getByRole("link", { name: "Stay here" }).click();
  }

  await openGroup(host, server);
  handIn("Ava", [CHIPS, MOUSSE]);
  handIn("Ben", [CHIPS, TART]);
  for (const name of ["Cleo", "Dan", "Eve", "Finn", "Gus", "Hana", "Ivy", "Jack", "Kim"])
    handIn(name, [CHIPS]);
  await addBurger(host);
  await expect(heading(host, "Kim")).toBeVisible({ timeout: 30_000 });
  // The cart checks itself with the new lines, and takes no press meanwhile.
  const allDishes = Array.from({ length: 14 }, () => ({}));
  // Fourteen lines: the host's burger, two dishes each from Ava and Ben, and one each from the
  // nine others. The validation must have seen them all before anything sells out, or the notices
  // below could come at the wrong step.
  await expect
    .poll(() => server.received("ValidateOrder").at(-1))
    .toMatchObject({ input: { orderItems: allDishes } });
  await expect(button(host, "Checkout")).toBeEnabled();

  // Each dish sells out right before the step that has to notice it, the mousse before Checkout
  // and the tart before the choice of a card. So the notices come one by one, each naming the dish
  // and its guest, and "Stay here" lets the payment go on.
  sellOut(MOUSSE);
  await press(host, "Checkout");
  await readNotice("Chocolate Mousse (Ava)");
  sellOut(TART);
  await host.getByRole("radio", { name: "Ending 1111" }).click();
  await readNotice("Custard Tart (Ben)");
  // Twelve of the fourteen lines are left: 12.95 for the burger and 11 times 4.95 for the chips
  // come to 67.40.
  await press(host, "Confirm");
  // A burger, and chips for eleven.
  await expect(host.getByTestId("order-totals-section")).toContainText("Total$67.40");
});

test("a guest who comes after the host has paid reads so, and orders by themselves", async ({
  otherPage: guest,
  page: host,
  server,
}) => {
  test.slow();
  await openGroup(host, server);
  await joinWithMousse(guest, server, server.world.groups[0]?.shareLink ?? "");
  await addBurger(host);
  // The mousse is still in Noah's own cart, not handed in, so the host pays for the burger alone.
  await payByCard(host);
  await expect(host.getByTestId("order-totals-section")).toContainText("Total$12.95");

  await press(guest, "Add to group order");
  await expect(guest.getByText("This group order has already been submitted.")).toBeVisible();
  await guest.getByRole("link", { name: "Leave the group and order by myself" }).click();
  // The mousse has outlived the group: he pays for it without adding it again.
  await press(guest, "Checkout");
  await payWithNewCard(guest);
  await expect(guest.getByTestId("order-totals-section")).toContainText("Total$5.95");
  expect(ordersOf(server, "Noah")).toHaveLength(1);
});

test("a group outlasts the start of another tab, but not of the host's", async ({
  context,
  page: host,
  server,
}) => {
  await openGroup(host, server);
  // A page of the same context shares its storage with the host's tab, so the app there knows him
  // as the host.
  const otherTab = await context.newPage();
  await otherTab.goto(server.world.groups[0]?.shareLink ?? "");
  await expect(otherTab.getByText("Sorry! You are a host, you are already in a group.")).toBeVisible();
  // Checked only after the message above has appeared; before the app has started, the dialog
  // would be absent in any case.
  await expect(dialog(otherTab, "Your group order has ended")).toHaveCount(0);

  await host.reload();
  await expect(dialog(host, "Your group order has ended")).toBeVisible();
});

test("a browser that refuses the clipboard and has no share sheet says so, and offers other ways", async ({
  page,
  server,
}) => {
  // Init scripts run before the page's own, so this has to be registered before openGroup loads
  // the app. The rejection is an error of the kind browsers give when they deny access to the
  // clipboard.
  await page.addInitScript(() => {
    Reflect.deleteProperty(Navigator.prototype, "share");
    navigator.clipboard.writeText = () => Promise.reject(new DOMException("Refused", "NotAllowedError"));
  });
  await openGroup(page, server);
  await press(page, "Copy link");
  await dialog(page, "Link not copied").getByRole("button", { name: "OK" }).click();

  await page.getByRole("link", { name: "Share this order" }).click();
  await expect(dialog(page, "Share")).toContainText(
    `Join my group order: ${server.world.groups[0]?.shareLink}`,
  );
  // With an array, toHaveText also checks the number and the order of the buttons, so an extra way
  // of sharing would fail here.
  await expect(dialog(page, "Share").getByRole("button")).toHaveText(["Email", "Text message", "Close"]);
  await page.keyboard.press("Escape");
  await expect(dialog(page, "Share")).toHaveCount(0);
});
