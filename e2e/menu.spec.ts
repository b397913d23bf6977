/*
 * Checks how the menu's sheet, list and category chips move together, by measuring places on the
 * screen instead of looking only for texts. Every test starts as a guest on the Menu tab, with the
 * chips at rest. Touches and the browser's text size go through Chromium's DevTools protocol, so
 * those tests need that browser.
 */
import { expect, type Locator } from "@playwright/test";
import { button, heading, openAsGuest, press, pressTab } from "./steps";
import { test } from "./test";

const LIT = "rgb(255, 255, 255)";

/**
 * Whole pixels, so that fractions don't upset exact comparisons. An element without a box gives
 * NaN, where 0 would pass for the top of the screen.
 */
const getTop = async (element: Locator) => Math.round((await element.boundingBox())?.y ?? Number.NaN);

test.beforeEach(async ({ page, server }) => {
  server.world.flags["show-order-settings-on-menu-screen"] = false;
  await openAsGuest(page);
  await pressTab(page, "Menu");
  // A trial click presses nothing; it waits until the chip is visible, still and uncovered, so
  // that later measurements don't catch it moving.
  await button(page, "What's hot").click({ trial: true });
});

test("a far chip with the sheet low: the sheet rises, the list lands on that heading, the chip stays lit", async ({
  page,
}) => {
  const list = page.getByTestId("menu-list");
  const chip = (name: string) => button(page, name).getByText(name);
  await expect(chip("What's hot")).toHaveCSS("color", LIT);
  const low = await getTop(list);

  await press(page, "Desserts");
  // A smaller number is higher up: the sheet has to rise by exactly 16 pixels from where it stood
  // before the press.
  await expect.poll(() => getTop(list)).toBe(low - 16);
  // Only the heading's own padding lies above it.
  const distance = async () => (await getTop(heading(page, "Desserts"))) - (await getTop(list));
  // The heading may start 16 to 24 pixels below the list's top, which leaves room for its padding
  // of about 20.
  await expect.poll(async () => Math.abs((await distance()) - 20)).toBeLessThanOrEqual(4);
  await expect(chip("Desserts")).toHaveCSS("color", LIT);
  await expect(chip("Desserts")).toBeInViewport();

  // The wheel turns whatever lies under the mouse, so the mouse has to be over the list. The huge
  // distance simply ends at the top.
  await list.hover();
  await page.mouse.wheel(0, -100_000);
  await expect(chip("What's hot")).toHaveCSS("color", LIT);
  await expect(button(page, "Open filters")).toBeInViewport();
});

test("with the sheet low, a finger on the featured products moves them sideways, or the menu up", async ({
  page,
}) => {
  const tile = page
    .getByTestId("MENU_VIEW")
    .getByTestId(/^popular-food-tile-/)
    .first();
  const top = await getTop(tile);
  const device = await page.context().newCDPSession(page);
  // Ten even moves from a point 100 pixels below the tile's top. With dx at -200, the finger goes
  // from 300 to 100 in steps of 20.
  async function swipe(dx: number, dy: number) {
    const touch = (type: "touchStart" | "touchMove", step: number) =>
      device.send("Input.dispatchTouchEvent", {
        type,
        touchPoints: [{ x: 300 + (dx * step) / 10, y: top + 100 + (dy * step) / 10 }],
      });
    await touch("touchStart", 0);
    for (let step = 1; step <= 10; step += 1) await touch("touchMove", step);
    // A finger that rests before it lifts flings nothing: the next swipe would only stop the glide.
    await page.waitForTimeout(200);
    await device.send("Input.dispatchTouchEvent", { type: "touchEnd", touchPoints: [] });
  }

  await swipe(-200, 0);
  await expect(tile).not.toBeInViewport();
  await swipe(0, -200);
  // The tile is out of sight sideways by now but still has a box, so its height on the screen
  // tells whether the menu has moved up.
  await expect.poll(() => getTop(tile)).toBeLessThan(top - 15);
});

test("dishes stand in pairs with the browser's text at its larger size too", async ({ page }) => {
  const browser = await page.context().newCDPSession(page);
  await browser.send("Page.enable");
  await browser.send("Page.setFontSizes", { fontSizes: { standard: 20 } });
  // Shows that the page takes over the browser's size; otherwise the check below would say nothing
  // about larger text.
  await expect(page.locator("html")).toHaveCSS("font-size", "20px");
  const tiles = page.getByTestId("menu-list").getByTestId(/^food-tile-.*-pressable$/);
  // Equal tops mean that the first two stand side by side. If the second had wrapped, it would be
  // lower.
  await expect.poll(() => getTop(tiles.nth(1))).toBe(await getTop(tiles.nth(0)));
});
