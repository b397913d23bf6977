import { expect } from "@playwright/test";
import { button, openAsGuest, openOrderSettings, press, pressTab, saveOrderSettings } from "./steps";
import { test } from "./test";

test.use({ geolocation: { latitude: -33.88, longitude: 151.2 }, permissions: ["geolocation"] });

test("a guest finds the restaurants around them, and picks one on the map", async ({ page }) => {
  await openAsGuest(page);
  await openOrderSettings(page);
  await press(page, "Pick up");
  await press(page, "Find a restaurant");
  await press(page, "Use current location");
  await expect(page.getByTestId(/^restaurant-\d+$/)).toHaveText([
    /^Newtown.*2\.9km/,
    /^Bondi/,
    /^Parramatta/,
  ]);

  await pressTab(page, "Map view");
  await expect(page.getByRole("img", { name: "Your location" })).toBeInViewport();
  const marker = button(page, "Parramatta");
  await marker.hover();
  const before = await marker.boundingBox();
  if (!before) throw new Error("The marker isn't drawn");

  // Dragged by a marker, the map follows: the sheet stays, and no callout opens.
  await page.mouse.down();
  await page.mouse.move(before.x + before.width / 2 + 60, before.y + before.height / 2 + 90, { steps: 5 });
  await page.mouse.up();
  expect(await marker.boundingBox()).toMatchObject({
    x: expect.closeTo(before.x + 60, -1),
    y: expect.closeTo(before.y + 90, -1),
  });
  await expect(marker).toHaveAttribute("aria-expanded", "false");

  await marker.click();
  await press(page, /^Parramatta.*Select restaurant$/);
  await saveOrderSettings(page);
  await expect(button(page, /^Pick up .*Parramatta/)).toBeVisible();
});
