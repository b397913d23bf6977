/*
 * Checks how tabs, sheets, links and the browser's history work together. Several tests begin with
 * openUpsell, which leaves three layers: the suggestions, the cart under them and the menu at the
 * bottom. From there they drag, swipe, press or go back, and check which layer is in view and
 * still takes presses. The rest come in by a link or an invitation, or switch between tabs.
 */
import { expect, type Page } from "@playwright/test";
import type { LocalServer } from "../backend/server";
import {
  addProduct,
  button,
  chooseRestaurant,
  heading,
  isKept,
  openAsGuest,
  openAsMember,
  press,
  pressTab,
} from "./steps";
import { test } from "./test";

/** It opens over the cart. */
async function openUpsell(page: Page, server: LocalServer) {
  // Undoes what beforeEach has set, and has to do so before the app opens.
  server.world.flags["show-order-settings-on-menu-screen"] = true;
  await openAsGuest(page);
  await chooseRestaurant(page);
  await addProduct(page, "Chocolate Mousse");
  await press(page, /View Order/);
  await expect(heading(page, "Something extra?")).toBeInViewport();
}

/**
 * Looked up inside the suggestions, since other sheets may have a Close of their own.
 */
const closeOfUpsell = (page: Page) =>
  page.getByRole("dialog", { name: "Suggestions" }).getByRole("button", { name: "Close" });

/** By a finger, so far that the sheet closes however slowly the finger moves. */
async function dragUpsellDown(page: Page) {
  // Once it has come to rest. Asked about its heading, Playwright may scroll to that, and the finger would scroll back.
  await closeOfUpsell(page).click({ trial: true });
  const device = await page.context().newCDPSession(page);
  // Without a y the list of touches is empty, which is what the protocol demands for touchEnd.
  const touch = (type: string, y?: number) =>
    device.send("Input.dispatchTouchEvent", {
      type: type as "touchStart",
      touchPoints: y === undefined ? [] : [{ x: 200, y }],
    });
  await touch("touchStart", 100);
  // The finger goes down 680 pixels, from 100 to 780, in steps of 20.
  for (let y = 120; y <= 780; y += 20) await touch("touchMove", y);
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
  // A price in sight shows that the dishes themselves are there, not just the screen's frame.
  await expect(
    page
      .getByTestId("MENU_VIEW")
      .getByText(/^\$\d+\.\d\d$/)
      .first(),
  ).toBeVisible();
  await pressTab(page, "More");
  await expect(heading(page, "Account")).toBeVisible();
});

test("a sheet lies over another, and closes by a drag or the browser's back button", async ({
  page,
  server,
}) => {
  await openUpsell(page, server);
  // The cart is open by now, but roles are looked up only among what is exposed to the user, and
  // the sheet on top hides it.
  await expect(heading(page, "Your order")).toHaveCount(0);

  await dragUpsellDown(page);
  await expect(heading(page, "Something extra?")).toHaveCount(0);
  await expect(heading(page, "Your order")).toBeInViewport();

  // Each step back takes away one layer: first the cart, with the order kept behind its button,
  // then the menu, which uncovers home.
  await page.goBack();
  await expect(button(page, /View Order/)).toBeInViewport();
  await page.goBack();
  await expect(heading(page, "Find your feed")).toBeInViewport();
});

test("a swipe right after Close doesn't bring a sheet back", async ({ page, server }) => {
  await openUpsell(page, server);
  await closeOfUpsell(page).click();
  // Nothing waits between Close and this swipe of 400 pixels upwards, so it can still meet the
  // sheet on its way out.
  await page.mouse.move(200, 500);
  await page.mouse.down();
  await page.mouse.move(200, 100, { steps: 10 });
  await page.mouse.up();
  await expect(heading(page, "Something extra?")).toHaveCount(0);
  // The cart beneath must also take presses again, not merely be visible.
  await press(page, "Checkout");
});

test("a link launches the app at the menu", async ({ page }) => {
  await page.goto("/menu");
  await expect(button(page, "What's hot")).toBeInViewport();
  await expect(page.getByRole("tab", { name: "Menu" })).toHaveAttribute("aria-selected", "true");
});

test("an invitation to the running app leads to the sign-in, and leaves no trace", async ({ page }) => {
  await openAsGuest(page);
  // A change of the hash doesn't load the page anew, so the invitation reaches the app while it
  // runs. Further down, the same invitation comes as an address that starts it.
  await page.evaluate(() => {
    location.hash = "/group-join?group=7f3a";
  });
  await expect(heading(page, "Are you a member?")).toBeVisible();
  expect(await isKept(page, "7f3a")).toBe(false);

  await page.goto("/group-join?group=7f3a");
  await expect(heading(page, "Are you a member?")).toBeVisible();
  // The group's id must be gone from the address as well as from what the browser keeps.
  await expect(page).toHaveURL("/");
  expect(await isKept(page, "7f3a")).toBe(false);
});

test("a sheet that is dragged by one of its buttons doesn't press it", async ({ page, server }) => {
  await openUpsell(page, server);
  const add = button(page, "Add Custard Tart to order");
  await add.hover();
  const { x = 0, y = 0 } = (await add.boundingBox()) ?? {};
  await page.mouse.down();
  await page.mouse.move(x + 20, y + 120, { steps: 10 });
  // The finger turns back before it lets go, so the sheet is dragged but stays open, and the
  // button's press is all that could go wrong.
  await page.mouse.move(x + 20, y + 60, { steps: 10 });
  await page.mouse.up();

  await press(page, "Add Corn Cob to order");
  // A locator that finds two elements fails this check. So it proves that the corn is in the order
  // and also that the tart, by whose button the sheet was dragged, is not.
  await expect(button(page, /^Remove .* from order$/)).toHaveAccessibleName("Remove Corn Cob from order");
});

test("back on a tab, its sheet stands as it was left from the first frame on", async ({ page, server }) => {
  await openAsMember(page, server);
  await pressTab(page, "More");
  await button(page, "Profile").hover();
  await page.mouse.wheel(0, 50);
  // The row has to be near the top before the tab is left, or there would be no scrolled position
  // to come back to.
  await expect.poll(async () => (await button(page, "Profile").boundingBox())?.y).toBeLessThan(100);
  await press(page, "Profile");
  await expect(heading(page, "Profile")).toBeVisible();

  // Not awaited on purpose: the watching has to be under way before "Go back" is pressed, or the
  // first frames would be missed. The result is collected at the end.
  const looks = page.evaluate(async () => {
    const seen = new Set<string>();
    // Counts only frames in which the row can be measured, so the time spent on the profile
    // doesn't use up the thirty.
    for (let frames = 0; frames < 30; ) {
      await new Promise(requestAnimationFrame);
      const top = document.querySelector("[data-testid=more-menu-profile]")?.getBoundingClientRect().top;
      if (!top) continue;
      const middle = document.elementFromPoint(innerWidth / 2, innerHeight / 2);
      // A frame's look is the row's place and the text of the menu entry in the middle of the
      // screen. The set drops repetitions, so a sheet that stands still leaves one entry and a
      // jump leaves at least two.
      seen.add(`${Math.round(top)} ${middle?.closest("[data-testid^=more-menu]")?.textContent}`);
      frames += 1;
    }
    return [...seen];
  });
  await press(page, "Go back");
  // Where exactly depends on how far the wheel has scrolled it besides.
  expect(await looks).toEqual([expect.stringMatching(/^\d+ Add Receipt$/)]);
});
