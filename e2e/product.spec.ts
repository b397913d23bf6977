import { expect } from "@playwright/test";
import { button, chooseRestaurant, heading, openAsGuest, openProduct, pickOption, press } from "./steps";
import { test } from "./test";

test("a burger is chosen, made a meal and lies in the cart, with the right price at every step", async ({
  page,
}) => {
  const addButton = button(page, /^Add to order/);
  async function pick(option: string, price: string) {
    await pickOption(page, option);
    await expect(addButton).toContainText(price);
    await expect(page.getByTestId("product-details-price")).toHaveText(price);
  }

  await openAsGuest(page);
  await chooseRestaurant(page);
  await openProduct(page, "Pineapple Burger");
  await pick("Double", "$18.95");
  await pick("Chicken Thigh", "$18.95");
  await pick("Cheese", "$20.45");
  await pick("Single", "$15.95");

  // The heat is still missing.
  await addButton.click();
  await expect(heading(page, "Then, pick your heat")).toBeInViewport();
  await pick("Hot", "$15.95");

  // A side alone costs its own price; with a drink, that of the meal holds.
  await pickOption(page, "Chips");
  await pick("Large", "$23.40");
  await expect(page.getByText("Select size")).toHaveCount(0);
  await pick("Lemonade 375ml", "$25.45");
  await pick("Lemonade 375ml", "$23.40");
  await press(page, "View all drinks");
  await pick("Orange Juice 350ml", "$26.45");
  await press(page, "Increase quantity");
  await expect(addButton).toContainText("$52.90");
  await addButton.dblclick();

  await press(page, /View Order/);
  await press(page, "Continue to checkout");
  await expect(button(page, /^Edit /)).toHaveCount(1);
  await expect(button(page, "Edit Pineapple Burger Meal")).toBeVisible();
  for (const option of ["Chicken Thigh", "Large Chips", "Orange Juice 350ml"]) {
    await expect(page.getByText(option).last()).toBeVisible();
  }
  await expect(page.getByTestId("cart-totals")).toContainText("$52.90");

  // A line that is edited is replaced.
  await press(page, "Edit Pineapple Burger Meal");
  await pick("Cheese", "$49.90");
  await addButton.click();
  await press(page, /View Order/);
  await expect(button(page, /^Edit /)).toHaveCount(1);
  await expect(page.getByTestId("cart-totals")).toContainText("$49.90");
});
