/*
 * Takes one browser page through a newcomer's whole journey: sign-up, sign-in with a code,
 * ordering, paying and reading the confirmation. The steps share the page and build on each other,
 * so none can run alone or change places. At the end the test looks behind the screen, at the
 * order the local server has stored and at the errors the page has thrown.
 */
import { expect } from "@playwright/test";
import { addProduct, chooseRestaurant, enterSmsCode, fillIn, heading, press, signIn } from "./steps";
import { test } from "./test";

const ada = { email: "ada@example.com", password: "Ada-eats-4" };

// The app's main road, with nothing prepared and no short cut. When anything is broken, look here first.
test("a newcomer creates an account, orders a burger and pays for it with a new card", async ({
  page,
  server,
}) => {
  test.slow();
  // Listening starts before the first page load, so that uncaught errors from the app's start are
  // collected too.
  const crashes: Error[] = [];
  page.on("pageerror", (error) => crashes.push(error));

  await test.step("create an account", async () => {
    await page.goto("/");
    await press(page, "Sign in or create an account");
    await press(page, "Create account");
    await fillIn(page, {
      "First Name": "Ada",
      "Last Name": "Byron",
      Email: ada.email,
      "Mobile Number": "0412345678",
      "Create a Password": ada.password,
    });
    // On the box itself: the label has links.
    await page.getByRole("checkbox", { name: "I agree" }).click({ position: { x: 10, y: 10 } });
    await press(page, "Create account now");
  });

  await test.step("sign in with the code", async () => {
    await signIn(page, ada.email, ada.password);
    await enterSmsCode(page, server);
    await press(page, "Maybe later");
  });

  await test.step("choose a restaurant and order", async () => {
    await chooseRestaurant(page, "Southbank");
    await addProduct(page, "Classic Burger", ["Chicken Breast", "Hot"]);
    await press(page, /View Order/);
    await press(page, "Continue to checkout");
    await press(page, "Checkout");
  });

  await test.step("pay with a new card", async () => {
    await press(page, "Credit/debit card");
    await fillIn(page, {
      "Credit Card Number": "4111111111111111",
      "EXP. Date": "1130",
      CVV: "737",
      "Cardholder Name": "Ada Byron",
    });
    await press(page, "SAVE");
    await press(page, "Confirm");
  });

  await test.step("read the confirmation", async () => {
    await expect(heading(page, "Get excited")).toBeVisible();
    await expect(page.getByRole("heading", { name: /^Order Reference #274-\d+$/ })).toBeVisible();
    await expect(page.getByTestId("order-totals-section")).toContainText("Total$12.95");
    await expect(page.getByTestId("points-earned-banner")).toContainText("You now have $1.30");
  });

  const { orders } = server.world.members.find(({ email }) => email === ada.email) ?? {};
  // An array in toMatchObject must match in length, so this asks for exactly one order with one
  // card payment. Amounts are in cents: 1295 is the $12.95 read above. Without such a member,
  // orders is undefined and the check fails.
  expect(orders).toMatchObject([
    { orderTotalSplitArray: [{ paymentType: "CREDIT_CARD", orderTotal: 12_95 }] },
  ]);
  expect(crashes).toEqual([]);
});
