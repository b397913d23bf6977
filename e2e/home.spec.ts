import { expect } from "@playwright/test";
import {
  addProduct,
  button,
  chooseRestaurant,
  findMia,
  heading,
  openAsMember,
  press,
  pressTab,
} from "./steps";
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

test("on a small phone the greeting stays clear of the order's place while a delivery is on its way", async ({
  page,
  server,
  startsAt,
}) => {
  await page.setViewportSize({ width: 360, height: 640 });
  const delivery = {
    orderType: "DELIVERY",
    status: "CREATED",
    date: startsAt,
    deliveryTrackingUrl: "/track",
  };
  Object.assign(findMia(server).orders[0] ?? {}, delivery);
  await openAsMember(page, server);
  await chooseRestaurant(page);
  await addProduct(page, "Chocolate Mousse");
  await pressTab(page, "Home");

  await expect(button(page, "Order in progress. Track order")).toBeInViewport();
  const place = page.getByTestId("HOME_VIEW").getByRole("button", { name: /Southbank/ });
  await expect(async () => {
    const { y = 0, height = 0 } = (await place.boundingBox()) ?? {};
    expect((await page.getByText("Ola Mia").boundingBox())?.y).toBeGreaterThan(y + height);
  }).toPass({ timeout: 5000 });
});
