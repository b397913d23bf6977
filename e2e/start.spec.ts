import { expect } from "@playwright/test";
import { button, heading, openAsGuest, openAsMember, pressTab } from "./steps";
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

test("a guest's first home has its fire behind the greeting", async ({ page }) => {
  await openAsGuest(page);
  const isSeen = () =>
    page.locator("video").evaluate((video) => video.checkVisibility({ opacityProperty: true }));
  await expect.poll(isSeen).toBe(true);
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

test("a category that is asked for before the menu was ever drawn is reached", async ({ page, server }) => {
  server.world.flags["show-order-settings-on-menu-screen"] = false;
  await openAsMember(page, server);
  const tile = page.getByTestId("HOME_VIEW").getByRole("button", { name: "Burgers, Wraps + Pitas" });
  // Under the splash, for nobody could press as quickly once it leaves.
  await tile.dispatchEvent("click");

  const list = page.getByTestId("menu-list");
  const getTop = async () => (await list.boundingBox())?.y ?? Number.NaN;
  await expect
    .poll(async () => {
      const { y = Number.NaN } = (await heading(page, "Burgers, Wraps + Pitas").last().boundingBox()) ?? {};
      return Math.abs(y - (await getTop()) - 20);
    })
    .toBeLessThanOrEqual(4);
  await expect(button(page, "Burgers, Wraps + Pitas").getByText("Burgers").last()).toHaveCSS(
    "color",
    "rgb(255, 255, 255)",
  );
});
