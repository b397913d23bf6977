/*
 * Types Arabic digits into the mobile number, the SMS code, the table, the points and the card,
 * and expects the app to take them as ordinary ones. Just the digits are converted, so spaces stay
 * as a person would type them. Both tests end at the server, where the numbers have to arrive in
 * ASCII.
 */
import { expect } from "@playwright/test";
import {
  addProduct,
  fillIn,
  findMia,
  findRestaurant,
  heading,
  openAsMember,
  openOrderSettings,
  press,
  saveOrderSettings,
  signIn,
} from "./steps";
import { test } from "./test";

/** As an Arabic keyboard types it. */
const inArabic = (text: string) =>
  text.replace(/\d/g, (digit) => String.fromCharCode(0x0660 + Number(digit)));

test("somebody whose keyboard types Arabic digits signs up with a code from an SMS", async ({
  page,
  server,
}) => {
  await page.goto("/");
  await press(page, "Sign in or create an account");
  await press(page, "Create account");
  await fillIn(page, {
    "First Name": "Layla",
    "Last Name": "Example",
    Email: "layla@example.com",
    "Mobile Number": inArabic("0412 345 678"),
    "Create a Password": "Layla-eats-1",
  });
  await page.getByRole("checkbox", { name: "I agree" }).click({ position: { x: 10, y: 10 } });
  await press(page, "Create account now");
  await signIn(page, "layla@example.com", "Layla-eats-1");
  await expect(heading(page, "Two-factor authentication")).toBeVisible();
  // The code comes from the latest message the server sent. Its digits are shifted one by one, so
  // a 4 becomes the character 0x0664. If there is no message, the word none is typed and the
  // sign-in can't succeed.
  await fillIn(page, { "Authentication Code": inArabic(server.messages.at(-1)?.code ?? "none") });
  await press(page, "Sign in");
  await expect(heading(page, "Two-factor authentication")).toHaveCount(0);
  // The number is stored without its spaces and in ASCII digits, however it was typed.
  expect(server.world.members).toContainEqual(
    expect.objectContaining({ email: "layla@example.com", mobile: "0412345678" }),
  );
});

test("and pays at table 7 with a new card and five dollars of points", async ({ page, server }) => {
  test.slow();
  findMia(server).orders = [];
  await openAsMember(page, server);
  await openOrderSettings(page);
  await press(page, "Dine in");
  await findRestaurant(page, "Southbank");
  await fillIn(page, { "Table Number": inArabic("7") });
  await saveOrderSettings(page);
  await addProduct(page, "Classic Burger", ["Chicken Breast", "Hot"]);
  await press(page, /View Order/);
  await press(page, "Continue to checkout");
  await press(page, "Checkout");

  await page.getByRole("switch", { name: "Redeem Zesta-Points" }).click();
  await press(page, "Points amount in dollars");
  await page.keyboard.type(inArabic("5"));
  await page.keyboard.press("Enter");
  await press(page, "Credit/debit card");
  // The expiry is typed as four digits without a slash.
  await fillIn(page, {
    "Cardholder Name": "Mia Example",
    "Credit Card Number": inArabic("4111 1111 1111 1111"),
    "EXP. Date": inArabic("0330"),
    CVV: inArabic("737"),
  });
  await press(page, "SAVE");
  // Five of the burger's $12.95 are paid in points, which leaves $7.95 for the card.
  await expect(page.getByTestId("amount-to-pay")).toHaveText("You pay$7.95 + 5.00pts");
  await press(page, "Confirm");
  await expect(heading(page, "Get excited")).toBeVisible();
  const orderTotalSplitArray = [
    { paymentType: "LOYALTY", orderTotal: 5_00 },
    { paymentType: "CREDIT_CARD", orderTotal: 7_95 },
  ];
  // The table arrives as the text 7 and the amounts in cents, 500 and 795. The one entry in the
  // list also shows that a single order was sent.
  expect(server.received("CreateOrder")).toMatchObject([
    { input: { tableNumber: "7", orderTotalSplitArray } },
  ]);
});
