/*
 * Checks the order settings: the restaurant, the time, the delivery address, and the sheet and
 * popup in which they are chosen. The tests on choosing go on until the header or the server's
 * requests show the choice. Those on dragging break a movement off halfway and then check that the
 * app still takes presses.
 */
import { expect, type Page } from "@playwright/test";
import {
  button,
  chooseRestaurant,
  findRestaurant,
  heading,
  openAsGuest,
  openOrderSettings,
  press,
  pressTab,
  saveOrderSettings,
} from "./steps";
import { test } from "./test";

async function searchAddress(page: Page, text: string, suggestion: RegExp): Promise<void> {
  await page.getByRole("textbox", { name: "Search by location" }).fill(text);
  await press(page, suggestion);
}

test("a guest finds a restaurant by its suburb, picks a time and sees its menu", async ({ page, server }) => {
  await openAsGuest(page);
  await openOrderSettings(page);
  await press(page, "Pick up");
  await findRestaurant(page, "Carlton");
  // Either closes only the popup.
  for (const close of [() => page.goBack(), () => page.mouse.click(200, 20)]) {
    await press(page, "As soon as possible");
    // Waits for the popup to stand still without choosing anything, so that it isn't closed
    // halfway through its opening.
    await page.getByRole("radio", { name: "Pick a time" }).click({ trial: true });
    await close();
    await expect(page.getByRole("radio")).toHaveCount(0);
  }
  await press(page, "As soon as possible");
  await page.getByRole("radio", { name: "Pick a time" }).click();
  await page.getByRole("radio", { name: "12:45 pm" }).click();
  await expect(button(page, "12:45 pm")).toBeVisible();
  await saveOrderSettings(page);

  await expect(button(page, /^Pick up .*12:45.*Carlton/)).toBeVisible();
  await expect(
    page
      .getByTestId("MENU_VIEW")
      .getByText(/^\$\d+\.\d\d/)
      .first(),
  ).toBeVisible();
  // The quotes belong to the search, so that 112 has to be a whole value and not a part of a
  // longer number.
  await expect.poll(() => JSON.stringify(server.received("getMenu"))).toContain('"112"');
});

test("a sheet that closes while a finger is dragging it goes, and leaves the page under it alive", async ({
  page,
}) => {
  await openAsGuest(page);
  await openOrderSettings(page);
  await button(page, "Pick up").click({ trial: true });
  await page.mouse.move(200, 300);
  await page.mouse.down();
  await page.mouse.move(200, 360, { steps: 5 });
  // Closes the sheet while the mouse button is still down. The move and the release after it reach
  // a sheet that is already leaving.
  await page.goBack();
  await page.mouse.move(200, 350, { steps: 5 });
  await page.mouse.up();
  await expect(heading(page, "Order details")).toHaveCount(0);
  // The tab can be pressed only if nothing invisible has been left lying over the page.
  await pressTab(page, "More");
});

test("a popup that slides away takes presses again once a finger has caught it", async ({ page }) => {
  await openAsGuest(page);
  await chooseRestaurant(page);
  await press(page, /^Pick up .*Southbank/);
  const popup = page.getByTestId("time-options-popup");
  const row = page.getByRole("radio", { name: "As soon as possible" });

  // On a slow machine it may be gone before it is caught.
  await expect(async () => {
    // Lets a new round begin from either state, with the popup still open or already gone.
    if ((await popup.count()) === 0) await press(page, "As soon as possible");
    await row.click({ trial: true });
    const { x = 0, y = 0, height = 0 } = (await popup.boundingBox()) ?? {};
    await page.mouse.move(x + 99, y);
    await page.mouse.down();
    // With a popup 300 pixels high, this pulls it down by 180 and lets go, so that it starts to
    // slide away. The mouse then takes hold 240 below the old top, where the popup can still be
    // caught, and pulls it back up.
    await page.mouse.move(x + 99, y + height * 0.6, { steps: 8 });
    await page.mouse.up();
    await page.mouse.move(x + 99, y + height * 0.8);
    await page.mouse.down();
    await page.mouse.move(x + 99, y, { steps: 8 });
    await page.mouse.up();
    // A real click this time. The short timeout ends a failed round quickly, so that toPass can
    // try again.
    await row.click({ timeout: 1000 });
  }).toPass();
  await expect(popup).toHaveCount(0);
});

test("a delivery goes to a unit, and stays there when nobody delivers to the next address", async ({
  page,
}) => {
  await openAsGuest(page);
  // Glenelg is only the starting point: at the end the settings name Southbank, so the delivery
  // address has changed the restaurant.
  await chooseRestaurant(page, "Glenelg");
  await press(page, /^Pick up .*Glenelg/);
  await press(page, "Delivery");
  await press(page, "Set delivery address");
  await searchAddress(page, "20 kavanagh", /^20 Kavanagh Street/);
  await page.getByRole("textbox", { name: "Unit/Flat/Building etc." }).fill("3");
  await press(page, "Confirm address");

  await press(page, /^3\/20 Kavanagh Street/);
  await searchAddress(page, "4 nepean", /^4 Nepean Highway/);
  await expect(page.getByRole("alert")).toContainText("Address outside delivery area");
  await expect(button(page, "Confirm address")).toBeDisabled();

  // One step back leads from the refused address to the search, and "Go back" from there to the
  // settings. The first address, with its unit, must have survived both.
  await page.goBack();
  await expect(page.getByRole("textbox", { name: "Search by location" })).toBeVisible();
  await press(page, "Go back");
  await expect(heading(page, "Order details")).toBeVisible();
  await expect(button(page, /^3\/20 Kavanagh Street/)).toBeVisible();
  await saveOrderSettings(page);
  await expect(button(page, /^Delivery .*Southbank/)).toBeVisible();
});

test("a push message opens the settings as a screen of their own", async ({ page }) => {
  await openAsGuest(page);
  // Passed as a string, so that TypeScript needn't know the page's global. The message arrives
  // while the app is open, with no settings sheet opened beforehand.
  await page.evaluate('standIns.push.open({ data: { route: "OrderSetting" } })');
  await expect(heading(page, "Order details")).toBeInViewport();
  await expect(button(page, "Save and continue")).toBeInViewport();
});
