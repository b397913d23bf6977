/*
 * Covers the cart sheet and the suggestions that open over it, from the press on View Order to the
 * return from the checkout. The helpers build on one another: one fills the cart, the next opens
 * it, and the last adds a suggested tart and dismisses the suggestions. Some tests change the
 * server's world directly, to sell products out or to stop pick-ups, and that has to happen before
 * the step that depends on it.
 */
import { expect, type Page } from "@playwright/test";
import type { LocalServer } from "../backend/server";
import { addProduct, button, chooseRestaurant, heading, openAsMember, pickOption, press } from "./steps";
import { test } from "./test";

function sellOut({ world }: LocalServer, ...plus: string[]): void {
  // Adds to the existing lists, so what was already sold out at a restaurant stays so.
  for (const { soldOut } of world.restaurants) soldOut.push(...plus);
}

async function fillCart(page: Page, server: LocalServer): Promise<void> {
  await openAsMember(page, server);
  await chooseRestaurant(page);
  await addProduct(page, "Classic Burger", ["Chicken Breast", "Hot"]);
}

async function openCart(page: Page, server: LocalServer): Promise<void> {
  await fillCart(page, server);
  await press(page, /View Order/);
}

async function openCartWithExtra(page: Page, server: LocalServer): Promise<void> {
  await openCart(page, server);
  await press(page, "Add Custard Tart to order");
  // The button gets two clicks in quick succession. The tests still expect to find the cart
  // afterwards, so the second one must not go through to it.
  await button(page, "Continue to checkout").dblclick();
}

test("with every extra sold out, nothing stays over the cart", async ({ page, server }) => {
  sellOut(server, "1000601", "1000701", "1000709", "1000901", "1000904", "1001101");
  await openCart(page, server);
  await press(page, "Checkout");
  await expect(heading(page, "Checkout")).toBeInViewport();
});

test("the extras slide in alone, without the cart ahead of them", async ({ page, server }) => {
  await fillCart(page, server);
  // Not awaited here, because the loop has to be watching in the page before the press that starts
  // the animation.
  const isCartAhead = page.evaluate(async () => {
    const topOf = (sheet: string) => {
      const button = document.querySelector(`[aria-label="${sheet}"] [aria-label="Close"]`);
      // A sheet without a visible Close button counts as infinitely far down, so it can't be
      // ahead.
      return button?.checkVisibility({ opacityProperty: true })
        ? button.getBoundingClientRect().top
        : Infinity;
    };
    // Ten frames in a row with the suggestions on the screen and unmoved end the watch; any
    // movement sets the count back to zero.
    for (let framesAtRest = 0, lastTop = Infinity; framesAtRest < 10; ) {
      await new Promise(requestAnimationFrame);
      const top = topOf("Suggestions");
      // The suggestions' header is the mark, or the screen's bottom edge while that header is
      // still below it. With a height of 800 and suggestions at 850, a cart at 798 is ahead and
      // one at 799.5 isn't.
      if (topOf("Your order") < Math.min(top, innerHeight) - 1) return true;
      framesAtRest = top < innerHeight && top === lastTop ? framesAtRest + 1 : 0;
      lastTop = top;
    }
    return false;
  });
  await press(page, /View Order/);
  expect(await isCartAhead).toBe(false);
  await press(page, "Continue to checkout");
  await expect(heading(page, "Your order")).toBeInViewport();
});

test("a step stays in the cart, and a tap on the line's picture leads to editing it", async ({
  page,
  server,
}) => {
  await openCartWithExtra(page, server);
  await expect(button(page, /^Edit /)).toHaveText(["Classic Burger", "Custard Tart"]);
  await button(page, "Increase quantity").last().tap();
  await expect(page.getByText("$9.00", { exact: true })).toBeVisible();

  // Hovering scrolls the button into view first, as the tap below goes to a point in the viewport
  // and doesn't scroll.
  await button(page, "Edit Classic Burger").hover();
  const { x = 0, y = 0 } = (await button(page, "Edit Classic Burger").boundingBox()) ?? {};
  await page.touchscreen.tap(x - 50, y + 40);
  await pickOption(page, "Mild");
  await page.getByTestId("add-to-order-button").click();
  await press(page, /View Order/);
  await expect(button(page, /^Edit /)).toHaveText(["Classic Burger", "Custard Tart"]);
  await expect(page.getByText("Mild", { exact: true })).toBeVisible();
});

test("a refused checkout scrolls to its reason, and the way back from the payment keeps what was ticked", async ({
  page,
  server,
}) => {
  await openCartWithExtra(page, server);
  const cutlery = page.getByRole("checkbox", { name: "Cutlery" });
  await cutlery.tap();
  // The page is moved down to the totals, so that finding the reason in the viewport later proves
  // that it scrolled by itself.
  await page.getByTestId("cart-totals").scrollIntoViewIfNeeded();
  const takePickUps = (pickUpEnabled: boolean) => {
    for (const restaurant of server.world.restaurants) restaurant.pickUpEnabled = pickUpEnabled;
  };
  takePickUps(false);
  await press(page, "Checkout");
  await expect(page.getByText("This restaurant doesn't take such orders.")).toBeInViewport();
  await expect(button(page, "Checkout")).toBeDisabled();

  takePickUps(true);
  await button(page, "Remove item").last().tap();
  await press(page, "Checkout");
  await expect(heading(page, "Checkout")).toBeInViewport();
  await page.goBack();
  await expect(cutlery).toBeChecked();
});
