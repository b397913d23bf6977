/*
 * Checks the home screen in two ways: as a member uses it, with a past order, the hero's video and
 * the sheet, and as it is laid out on small phones. The layout tests prepare the screen through
 * openSmallHome and compare places through expectBelow. What the server is to show must be in its
 * world before the app opens.
 */
import { expect, type Locator, type Page } from "@playwright/test";
import type { LocalServer } from "../backend/server";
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

/** What a text's box has above and below the letters. */
const LINE_SPACING = 8;

test("a member orders again from home, pulls its sheet up by the hero, and finds a category on the menu", async ({
  page,
  server,
}) => {
  const video = page.locator("video");
  await openAsMember(page, server);
  await chooseRestaurant(page);
  // The video runs only while home is in sight: it stops behind the menu here and behind the cart
  // further down.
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
  // Going back closes the cart but doesn't empty it, so the button that leads to it stays.
  await expect(button(page, /View Order/)).toBeInViewport();

  await page.mouse.move(200, 400);
  await page.mouse.down();
  // Twenty small moves make this a drag of 320 pixels upwards, which starts on the hero and not on
  // the sheet itself.
  await page.mouse.move(200, 80, { steps: 20 });
  await page.mouse.up();
  await expect(heading(page, "Find your feed")).toBeInViewport();

  // A campaign has renamed this one.
  await press(page, "Salads + Bowls");
  await expect(heading(page, "Salads + Bowls")).toBeInViewport();
});

/** Home on a small phone, with the button that leads to a filled cart. */
async function openSmallHome(page: Page, server: LocalServer, height: number): Promise<void> {
  // Set before the app opens, so that it is laid out for the small screen from the start.
  await page.setViewportSize({ width: 360, height });
  await openAsMember(page, server);
  await chooseRestaurant(page);
  await addProduct(page, "Chocolate Mousse");
  await pressTab(page, "Home");
}

test("on a small phone the greeting stays clear of the order's place while a delivery is on its way", async ({
  page,
  server,
  startsAt,
}) => {
  const delivery = {
    orderType: "DELIVERY",
    status: "CREATED",
    date: startsAt,
    deliveryTrackingUrl: "/track",
  };
  // Turns Mia's first order into a delivery that is under way at the test's own time.
  Object.assign(findMia(server).orders[0] ?? {}, delivery);
  await openSmallHome(page, server, 640);
  await expect(button(page, "Order in progress. Track order")).toBeInViewport();
  const place = page.getByTestId("HOME_VIEW").getByRole("button", { name: /Southbank/ });
  await expectBelow(place, page.getByText("Ola Mia"));
});

test("on a smaller one it stays clear of the past orders", async ({ page, server }) => {
  await openSmallHome(page, server, 568);
  await expectBelow(page.getByText("up?"), page.getByText("Order again"));
});

/** They may still be on their way there. */
async function expectBelow(upper: Locator, lower: Locator): Promise<void> {
  await expect(async () => {
    const [above, below] = await Promise.all([upper.boundingBox(), lower.boundingBox()]);
    // Line spacing may overlap, letters may not: with an upper box from 100 to 140, the lower one
    // must start below 132. The whole measurement is repeated for up to five seconds, with both
    // boxes taken anew.
    expect(below?.y).toBeGreaterThan((above?.y ?? 0) + (above?.height ?? 0) - LINE_SPACING);
  }).toPass({ timeout: 5000 });
}
