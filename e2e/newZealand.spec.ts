/*
 * Runs one pick up order in the New Zealand market, from the settings through the payment to the
 * history. The clock starts half an hour after midnight on 12 March in Auckland, which is still
 * the evening of 11 March in eastern Australia. A time or date reckoned by the wrong zone
 * therefore shows, on the screens or in the request.
 */
import { expect } from "@playwright/test";
import {
  addProduct,
  button,
  findMia,
  findRestaurant,
  openAsMember,
  openOrderSettings,
  press,
  pressTab,
  saveOrderSettings,
} from "./steps";
import { test } from "./test";

// In Australia it is still the day before.
test.use({ market: "nz", timezoneId: "Pacific/Auckland", startsAt: "2026-03-12T00:30:00+13:00" });

test("a member in New Zealand orders from the menu, and finds the order in the history", async ({
  page,
  server,
}) => {
  test.slow();
  await openAsMember(page, server);

  await test.step("choose a restaurant, and a time by its clock", async () => {
    await openOrderSettings(page);
    await press(page, "Pick up");
    await findRestaurant(page, "Auckland Central");
    await press(page, "As soon as possible");
    await page.getByRole("radio", { name: "Pick a time" }).click();
    // Without exact, "11:30 am" would match too, since it contains "1:30 am".
    await page.getByRole("radio", { name: "1:30 am", exact: true }).click();
    await expect(button(page, "1:30 am")).toBeVisible();
    await saveOrderSettings(page);
  });

  await test.step("order, with a sachet that has a number of its own here", async () => {
    await addProduct(page, "Classic Burger", ["Chicken Breast", "Plain"]);
    await press(page, /View Order/);
    await press(page, "Continue to checkout");
    await page.getByRole("checkbox", { name: "Tomato Sauce Sachets" }).click();
    await press(page, "Checkout");
    await page.getByRole("radio", { name: "Ending 1111" }).click();
    await press(page, "Confirm");
    await expect(page.getByRole("heading", { name: /^Order Reference #334-\d+$/ })).toBeVisible();
    await expect(page.getByTestId("order-details-card")).toContainText("1:30 am");
    // Exactly one order may have been sent. Its time is an hour after the test's start and carries
    // Auckland's offset of 13 hours.
    expect(server.received("CreateOrder")).toMatchObject([
      { input: { addTomatoSauce: true, pickUpTime: "2026-03-12T01:30:00.000+13:00", restaurantId: "334" } },
    ]);
    await press(page, "Close");
  });

  await test.step("read the history", async () => {
    await pressTab(page, "Orders");
    // Read only now, after the purchase, when the new order stands first in Mia's list.
    const card = page.getByTestId(`active-order-${findMia(server).orders[0]?.id}`);
    await expect(card).toContainText("$12.95");
    await expect(card).toContainText("Pick up 12 Mar 2026 at 1:30 am");
  });

  // The covered tabs count too, and with them the foot of the menu.
  await expect(page.locator("body")).toContainText("Ardel’s New Zealand supports the responsible service");
  // Comes after the check for the menu's foot: a text that must be absent is also absent before
  // the page has filled, so this would pass too early on its own.
  await expect(page.locator("body")).not.toContainText("Australia");
});
