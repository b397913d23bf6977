/*
 * Uses the app by mouse and keyboard in a browser without touch: dragging, the wheel, Tab, Space,
 * Enter and Escape. Elements are reached by tabTo where the focus order matters, and it fails if
 * anything hidden takes the focus on the way. Movement is checked by comparing bounding boxes
 * before and after, often by polling until the animation is over. The first test is one long
 * order, and its steps must stay in sequence because each starts where the one before ended.
 */
import { expect, type Locator, type Page } from "@playwright/test";
import { button, chooseRestaurant, heading, openAsMember, openProduct, press, pressTab } from "./steps";
import { test } from "./test";

test.use({ viewport: { width: 1280, height: 900 }, deviceScaleFactor: 1, hasTouch: false, isMobile: false });

/**
 * An element that isn't shown gives NaN, which fails the comparisons below, whereas zeros could
 * pass for a real place.
 */
const getPlace = async (element: Locator) =>
  (await element.boundingBox()) ?? { x: Number.NaN, y: Number.NaN, height: Number.NaN };

/** Drags by mouse from the middle of the element. */
async function drag(page: Page, element: Locator, { dx = 0, dy = 0 }): Promise<void> {
  // Hovering may scroll the element, so its box is measured afterwards. A box at x 100 with a
  // width of 80 and a dx of -120 gives a drag from 140 to 20.
  await element.hover();
  const { x = 0, y = 0, width = 0, height = 0 } = (await element.boundingBox()) ?? {};
  await page.mouse.down();
  // Several small moves let the page see a drag under way, not a single jump.
  await page.mouse.move(x + width / 2 + dx, y + height / 2 + dy, { steps: 10 });
  await page.mouse.up();
}

/** Presses Tab until the element has the focus, and fails at whatever takes it while it is covered. */
async function tabTo(page: Page, element: Locator, mostPresses: number): Promise<void> {
  await expect(element).toBeVisible();
  for (let presses = 0; presses < mostPresses; presses++) {
    await page.keyboard.press("Tab");
    // Checked after every press, so a hidden stop fails the test even if the next Tab would lead
    // out of it.
    await expect(page.locator("[aria-hidden=true] :focus")).toHaveCount(0);
    if (await element.evaluate((node) => node === document.activeElement)) return;
  }
  // With the presses used up, this reports the missing focus instead of returning as if it had
  // arrived.
  await expect(element).toBeFocused();
}

test("a member orders and pays with mouse and keyboard", async ({ page, server }) => {
  test.slow();
  await openAsMember(page, server);
  await chooseRestaurant(page);

  await test.step("the mouse drags the chips, and presses none on the way", async () => {
    const chip = button(page, "Picked for you");
    await chip.hover();
    const { x } = await getPlace(chip);
    await drag(page, chip, { dx: -120 });
    expect((await getPlace(chip)).x).toBeCloseTo(x - 120, 0);
    // White text is taken as the sign of a pressed chip, and the mouse went both down and up
    // during this drag.
    await expect(chip.getByText("Picked for you")).not.toHaveCSS("color", "rgb(255, 255, 255)");
  });

  await test.step("Tab leaves the menu's sheet under the restaurant's name", async () => {
    await tabTo(page, page.getByTestId(/^food-tile-.*-pressable$/).nth(9), 45);
    const getSpaceAbove = async () => {
      const bar = await getPlace(button(page, "Pick up ASAP Southbank"));
      // The gap runs from the bar's lower edge to the top of the chips: a bar at 20 with a height
      // of 44 and chips at 80 leave 16.
      return (await getPlace(button(page, "Picked for you"))).y - bar.y - bar.height;
    };
    await expect.poll(getSpaceAbove).toBe(16);
  });

  await test.step("Escape closes a sheet, and the focus is back on what opened it", async () => {
    await openProduct(page, "Classic Burger");
    await expect(page.getByRole("dialog", { name: "Product" })).toBeFocused();
    await page.keyboard.press("Escape");
    await expect(button(page, /^Add to order/)).toHaveCount(0);
    await expect(page.locator(":focus")).toContainText("Classic Burger");
    // The focus is on the burger again, so Enter reopens it for the next step.
    await page.keyboard.press("Enter");
  });

  await test.step("a refused item says what it lacks, and Space ticks that", async () => {
    await press(page, /^Add to order/);
    await expect(page.getByRole("alert").filter({ hasText: "Not added yet" })).toContainText(
      "pick your heat",
    );
    for (const name of [/^Chicken Breast/, /^Hot/]) {
      const option = page.getByRole("radio", { name });
      await tabTo(page, option, 60);
      await page.keyboard.press("Space");
      await expect(option).toBeChecked();
    }
    await press(page, /^Add to order/);
  });

  await test.step("Tab stays in the sheet on top", async () => {
    await press(page, /View Order/);
    await press(page, "Continue to checkout");
    // The suggestions have to be gone, or the sheet on top, in which Tab must stay, would still be
    // theirs.
    await expect(button(page, "Continue to checkout")).toHaveCount(0);
    await tabTo(page, button(page, "Checkout"), 25);
    await page.keyboard.press("Enter");
    await page
      .getByRole("radio", { name: /^Ending / })
      .first()
      .click();
    await expect(button(page, "Confirm")).toBeEnabled();
    // Confirm ignores a press that comes as it appears.
    await expect(async () => {
      // Both timeouts are short, so that an ignored press is soon noticed and toPass can try
      // another.
      await button(page, "Confirm").press("Enter", { timeout: 1000 });
      await expect.poll(() => server.received("CreateOrder").length, { timeout: 3000 }).toBe(1);
    }).toPass();
  });

  await expect(heading(page, "Get excited")).toBeVisible();
  await expect(page.getByTestId("order-totals-section")).toContainText("Total$12.95");
});

test("Tab raises a sheet to what lies below its edge", async ({ page, server }) => {
  await page.setViewportSize({ width: 390, height: 844 });
  await openAsMember(page, server);
  await pressTab(page, "Perks");
  const lastLink = page.getByTestId("PERKS_VIEW").getByRole("link", { name: "Add new receipt" });
  await tabTo(page, lastLink, 20);
  // A trial click proves that nothing covers the link, without following it.
  await lastLink.click({ trial: true, timeout: 5000 });
});

test("the wheel raises and lowers Home's sheet, and a drag that begins on a picture moves it", async ({
  page,
  server,
}) => {
  await openAsMember(page, server);
  const points = page.getByTestId("HOME_VIEW").getByText("Your points");
  // The splash screen could catch the hover, so it has to be gone first.
  await expect(page.getByTestId("splash-screen")).toHaveCount(0);
  await points.hover();
  const { y: low } = await getPlace(points);
  const getTop = async () => (await getPlace(points)).y;

  await page.mouse.wheel(0, 40);
  await expect.poll(getTop).toBeLessThan(200);
  await points.hover();
  // One turn of the wheel may not be enough, so turning and measuring are repeated together until
  // the sheet is within half a pixel of its first place.
  await expect(async () => {
    await page.mouse.wheel(0, -40);
    expect(await getTop()).toBeCloseTo(low, 0);
  }).toPass();

  // By default a browser answers a mouse drag on an image by dragging the image itself, so the
  // sheet moves only if the page deals with that.
  await drag(
    page,
    page.getByTestId("HOME_VIEW").locator("img[src*='/pictures/']").filter({ visible: true }).first(),
    { dy: -300 },
  );
  await expect.poll(getTop).toBeLessThan(200);

  await pressTab(page, "More");
  // Home stays in the document behind the other tab, and being inert keeps the focus and clicks
  // out of it.
  await expect(page.locator("[inert]").getByTestId("HOME_VIEW")).toHaveCount(1);
});
