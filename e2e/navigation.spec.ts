import { expect, type Page } from "@playwright/test";
import { button, heading, isKept, openAsGuest, press, pressTab } from "./steps";
import { test } from "./test";

/** By a finger, once the sheet has come to rest. */
async function dragDown(page: Page, sheet: string) {
  await heading(page, sheet).click({ trial: true });
  const device = await page.context().newCDPSession(page);
  const touch = (type: string, y?: number) =>
    device.send("Input.dispatchTouchEvent", {
      type: type as "touchStart",
      touchPoints: y === undefined ? [] : [{ x: 200, y }],
    });
  await touch("touchStart", 300);
  for (let y = 320; y <= 700; y += 20) await touch("touchMove", y);
  await touch("touchEnd");
}

// The menu would ask for the order's settings, on a sheet over the tabs.
test.beforeEach(({ server }) => {
  server.world.flags["show-order-settings-on-menu-screen"] = false;
});

test("the tabs show their screens, with the menu at once", async ({ page }) => {
  await openAsGuest(page);
  await expect(page.getByRole("tab")).toHaveText(["Home", "Menu", "Perks", "More"]);
  await pressTab(page, "Menu");
  await expect(page.getByText(/^\$\d+\.\d\d$/).first()).toBeVisible();
  await pressTab(page, "More");
  await expect(heading(page, "More")).toBeVisible();
});

test("a sheet lies over another, and closes by a drag or the browser's back button", async ({ page }) => {
  await openAsGuest(page);
  await press(page, "CartSheet");
  await press(page, "UpsellSheet");
  await expect(heading(page, "UpsellSheet")).toBeInViewport();
  await expect(heading(page, "CartSheet")).toHaveCount(0);

  await dragDown(page, "UpsellSheet");
  await expect(heading(page, "UpsellSheet")).toHaveCount(0);
  await expect(heading(page, "CartSheet")).toBeInViewport();

  await page.goBack();
  await expect(heading(page, "Home")).toBeInViewport();
  await pressTab(page, "Menu");
  await expect(button(page, "What's hot")).toBeInViewport();
  await page.goBack();
  await expect(heading(page, "Home")).toBeInViewport();
});

test("a link launches the app at the menu", async ({ page }) => {
  await page.goto("/menu");
  await expect(button(page, "What's hot")).toBeInViewport();
  await expect(page.getByRole("tab", { name: "Menu" })).toHaveAttribute("aria-selected", "true");
});

test("an invitation to the running app leads to the sign-in, and leaves no trace", async ({ page }) => {
  await openAsGuest(page);
  await page.evaluate(() => {
    location.hash = "/group-join?group=7f3a";
  });
  await expect(heading(page, "Are you a member?")).toBeVisible();
  expect(await isKept(page, "7f3a")).toBe(false);

  await page.goto("/group-join?group=7f3a");
  await expect(heading(page, "Are you a member?")).toBeVisible();
  await expect(page).toHaveURL("/");
  expect(await isKept(page, "7f3a")).toBe(false);
});

test("a sheet that is dragged by one of its buttons doesn't press it", async ({ page }) => {
  await openAsGuest(page);
  await press(page, "CartSheet");
  const upsell = button(page, "UpsellSheet");
  await upsell.hover();
  const { x = 0, y = 0 } = (await upsell.boundingBox()) ?? {};
  await page.mouse.down();
  await page.mouse.move(x + 20, y + 120, { steps: 10 });
  await page.mouse.move(x + 20, y + 60, { steps: 10 });
  await page.mouse.up();

  // Under another sheet it could not be reached.
  await press(page, "OrderSettingsSheet");
  await expect(heading(page, "Order details")).toBeInViewport();
});
