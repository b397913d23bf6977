import { expect, test } from "@playwright/test";

const address = process.env.APP_ADDRESS ?? "";

test("without a connection the app starts with the menu of the last time", async ({ page }) => {
  const openMenu = async () => {
    await page.goto(address);
    await page.getByRole("button", { name: "Back", exact: true }).click();
    await page.getByRole("tab", { name: "Menu" }).click();
  };
  const price = page.getByText(/^\$\d+\.\d\d$/).first();
  await openMenu();
  await expect(price).toBeVisible();
  await expect.poll(() => page.evaluate(() => localStorage.getItem("DAVIRE_MENU_CACHE"))).toBeTruthy();

  await page.route("**/graphql", (route) => route.abort("internetdisconnected"));
  await openMenu();
  await expect(price).toBeVisible();
});
