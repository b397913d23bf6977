import { expect, type Locator } from "@playwright/test";
import { button, heading, openAsGuest, press, pressTab } from "./steps";
import { test } from "./test";

const LIT = "rgb(255, 255, 255)";

const getTop = async (element: Locator) => Math.round((await element.boundingBox())?.y ?? Number.NaN);

test("a far chip with the sheet low: the sheet rises, the list lands on that heading, the chip stays lit", async ({
  page,
  server,
}) => {
  server.world.flags["show-order-settings-on-menu-screen"] = false;
  const list = page.getByTestId("menu-list");
  const chip = (name: string) => button(page, name).getByText(name);
  await openAsGuest(page);
  await pressTab(page, "Menu");
  await expect(chip("What's hot")).toHaveCSS("color", LIT);
  await button(page, "What's hot").click({ trial: true });
  const low = await getTop(list);

  await press(page, "Desserts");
  await expect.poll(() => getTop(list)).toBe(low - 16);
  // Only the heading's own padding lies above it.
  const distance = async () => (await getTop(heading(page, "Desserts"))) - (await getTop(list));
  await expect.poll(async () => Math.abs((await distance()) - 20)).toBeLessThanOrEqual(4);
  await expect(chip("Desserts")).toHaveCSS("color", LIT);
  await expect(chip("Desserts")).toBeInViewport();

  await list.hover();
  await page.mouse.wheel(0, -100_000);
  await expect(chip("What's hot")).toHaveCSS("color", LIT);
  await expect(button(page, "Open filters")).toBeInViewport();
});
