import AxeBuilder from "@axe-core/playwright";
import { expect, type Page } from "@playwright/test";
import {
  button,
  findRestaurant,
  heading,
  openAsMember,
  openOrderSettings,
  openProduct,
  openSignIn,
  pickOption,
  press,
  pressTab,
  saveOrderSettings,
} from "./steps";
import { test } from "./test";

/** Whatever axe calls critical or serious, but for the contrast of the brand's own colours. */
async function expectNoBarrier(page: Page, screen: string): Promise<void> {
  const rules = { "color-contrast": { enabled: false }, "label-content-name-mismatch": { enabled: true } };
  const { violations } = await new AxeBuilder({ page }).options({ rules }).analyze();
  const barriers = violations
    .filter(({ impact }) => impact === "critical" || impact === "serious")
    .flatMap(({ id, nodes }) => nodes.map(({ html }) => `${id}: ${html}`));
  expect.soft(barriers, screen).toEqual([]);
}

test("signing in has no barrier", async ({ page }) => {
  await page.goto("/");
  await button(page, "Browse our menu").click({ trial: true });
  await expectNoBarrier(page, "the question");
  await openSignIn(page);
  await expect(heading(page, "Sign in to your account")).toBeVisible();
  await expectNoBarrier(page, "the form");
});

test("a sign-up has no barrier, and its consent is given by the keyboard or by a press on the words", async ({
  page,
}) => {
  await page.goto("/");
  await press(page, "Sign in or create an account");
  await press(page, "Create account");
  const consent = page.getByRole("checkbox", { name: /^I agree/ });
  await expect(consent).not.toBeChecked();
  await expectNoBarrier(page, "the form");
  await consent.press("Space");
  await expect(consent).toBeChecked();
  await page.getByText("I agree to the").click({ position: { x: 5, y: 5 } });
  await expect(consent).not.toBeChecked();
  await consent.click();
  await expect(consent).toBeChecked();
});

test("the tabs and the road to the payment have no barrier, and nothing under a popup is in reach", async ({
  page,
  server,
}) => {
  test.slow();
  await openAsMember(page, server);
  for (const tab of ["Order", "Perks", "More", "Home"]) {
    await pressTab(page, tab);
    await expectNoBarrier(page, tab);
  }

  await openOrderSettings(page);
  await press(page, "Pick up");
  await findRestaurant(page, "Southbank");
  await expectNoBarrier(page, "the order's settings");
  await saveOrderSettings(page);
  await expectNoBarrier(page, "the menu");

  await openProduct(page, "Classic Burger");
  await pickOption(page, "Chicken Breast");
  await pickOption(page, "Hot");
  await expectNoBarrier(page, "a product");

  await page
    .getByRole("dialog", { name: "Product" })
    .getByText(/allergen/i)
    .last()
    .click();
  await expect(button(page, /^Add to order/)).toHaveCount(0);
  await expectNoBarrier(page, "a popup");
  await page.keyboard.press("Escape");

  await press(page, /^Add to order/);
  await press(page, /View Order/);
  await press(page, "Continue to checkout");
  await button(page, "Checkout").click({ trial: true });
  await expectNoBarrier(page, "the cart");
  await press(page, "Checkout");
  await expect(heading(page, "Payment Method")).toBeVisible();
  await expectNoBarrier(page, "the payment");
  await page.getByRole("radio", { name: "Ending 1111" }).click();
  await press(page, "Confirm");
  await expect(heading(page, "Get excited")).toBeVisible();
  await expectNoBarrier(page, "the confirmation");
});
