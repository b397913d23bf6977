import { expect } from "@playwright/test";
import { button, chooseRestaurant, heading, openAsMember, press, pressTab } from "./steps";
import { test } from "./test";

test("a member orders again from home, pulls its sheet up by the hero, and finds a category on the menu", async ({
  page,
  server,
}) => {
  const video = page.locator("video");
  await openAsMember(page, server);
  await chooseRestaurant(page);
  await expect(video).toHaveJSProperty("paused", true);
  await pressTab(page, "Home");
  await expect(page.getByText("Ola Mia")).toBeInViewport();
  await expect(video).toHaveJSProperty("paused", false);

  await press(page, /^Bacon \+ Cheese Burger \+ 1 more/);
  await press(page, "Continue to checkout");
  await expect(heading(page, "Your order")).toBeInViewport();
  await expect(page.getByText("Chicken Thigh")).toBeInViewport();
  await expect(video).toHaveJSProperty("paused", true);
  await page.goBack();
  await expect(page.getByText("Chicken Thigh")).toHaveCount(0);
  await expect(button(page, /View Order/)).toBeInViewport();

  await page.mouse.move(200, 400);
  await page.mouse.down();
  await page.mouse.move(200, 80, { steps: 20 });
  await page.mouse.up();
  await expect(heading(page, "Find your feed")).toBeInViewport();

  // A campaign has renamed this one.
  await press(page, "Salads + Bowls");
  await expect(heading(page, "Salads + Bowls")).toBeInViewport();
});
