import { expect } from "@playwright/test";
import { openAsGuest, openAsMember, pressTab } from "./steps";
import { test } from "./test";

test("without a connection the app starts with the menu of the last time", async ({ page }) => {
  const openMenu = async () => {
    await openAsGuest(page);
    await pressTab(page, "Menu");
  };
  const price = page
    .getByTestId("MENU_VIEW")
    .getByText(/^\$\d+\.\d\d$/)
    .first();
  await openMenu();
  await expect(price).toBeVisible();
  await expect.poll(() => page.evaluate(() => localStorage.getItem("DAVIRE_MENU_CACHE"))).toBeTruthy();

  await page.route("**/graphql", (route) => route.abort("internetdisconnected"));
  await openMenu();
  await expect(price).toBeVisible();
});

test("a member comes straight to the tabs, with their orders among them, also after a reload", async ({
  page,
  server,
}) => {
  await openAsMember(page, server);
  for (const start of ["first", "second"]) {
    await page.reload();
    await expect(page.getByText("Ola Mia"), start).toBeInViewport();
    await expect(page.getByRole("tab")).toHaveText(["Home", "Menu", /Orders/, "Perks", "More"]);
  }
});
