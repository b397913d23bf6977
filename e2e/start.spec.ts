import { expect, test } from "@playwright/test";
import { signIn } from "./signIn";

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

test("a member comes straight to the tabs, with their orders among them, also after a reload", async ({
  page,
}) => {
  const firstCall = page.waitForRequest("**/graphql");
  await page.goto(address);
  await signIn(page, new URL((await firstCall).url()).origin, "mia@example.com");
  for (const start of ["first", "second"]) {
    await page.reload();
    await expect(page.getByRole("heading", { name: "Home", exact: true }), start).toBeInViewport();
    await expect(page.getByRole("tab")).toHaveText(["Home", "Menu", /Orders/, "Perks", "More"]);
  }
});
