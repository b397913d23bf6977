/*
 * Tests what a member meets while choosing food: the lock on alcohol, the vegan filter, and the
 * quiz that puts a meal together for a table. Each test signs a member in, changes one condition,
 * such as a stored date, a filter or an answer from the server, and checks what the menu, the quiz
 * or the cart makes of it.
 */
import { expect } from "@playwright/test";
import {
  button,
  chooseRestaurant,
  findRestaurant,
  heading,
  openAsMember,
  openOrderSettings,
  press,
  pressTab,
  saveOrderSettings,
} from "./steps";
import { test } from "./test";

test("alcohol stays unlocked over a reload, and is locked again two days later", async ({ page, server }) => {
  test.slow();
  const lager = page.getByRole("button", { name: /Lager/ });
  async function reloadAtAlcohol() {
    await page.reload();
    await chooseRestaurant(page);
    await press(page, "Beer + Wine");
  }

  await openAsMember(page, server);
  await chooseRestaurant(page);
  await press(page, "Beer + Wine");
  await expect(button(page, "Verify Age")).toBeInViewport();
  await expect(lager).toHaveCount(0);
  await press(page, "Verify Age");
  await press(page, "Yes");
  await expect(lager).toBeVisible();

  await reloadAtAlcohol();
  await expect(lager).toBeInViewport();

  await page.evaluate(
    (twoDays) => {
      // The entry is a date stored as a JSON string. Moving it two days back works like two days
      // going by, without touching the clock: an expiry on the 10th becomes one on the 8th.
      const expiry = Date.parse(JSON.parse(localStorage.getItem("AGE_VERIFIED") ?? ""));
      localStorage.setItem("AGE_VERIFIED", JSON.stringify(new Date(expiry - twoDays)));
    },
    2 * 24 * 60 * 60 * 1000,
  );
  await reloadAtAlcohol();
  await expect(button(page, "Verify Age")).toBeInViewport();
});

test("a vegan's menu keeps the bean salad and loses the specialities", async ({ page, server }) => {
  await openAsMember(page, server);
  await chooseRestaurant(page);
  await expect(button(page, /Specialities/)).toBeVisible();
  await press(page, "Open filters");
  await page.getByRole("checkbox", { name: /^Vegan/ }).click();
  await press(page, "Apply");
  // The salad is awaited first, so that the missing category can't be put down to a menu that is
  // still empty.
  await expect(page.getByRole("button", { name: /Bean \+ Herb Salad/ })).toBeVisible();
  await expect(button(page, /Specialities/)).toHaveCount(0);
});

test("the quiz feeds a table of twelve, at the second try", async ({ page, server }) => {
  await openAsMember(page, server);
  await openOrderSettings(page);
  await press(page, "Dine in");
  await findRestaurant(page, "Southbank");
  await page.getByRole("textbox", { name: /table/i }).fill("4");
  await saveOrderSettings(page);

  await press(page, "Help me choose");
  // The loop counts from one adult, so seven presses make eight. Four presses for the kids,
  // counted from zero, bring the table to twelve.
  for (let adults = 1; adults < 8; adults++) await button(page, "Increase quantity").first().click();
  for (let kids = 0; kids < 4; kids++) await button(page, "Increase quantity").last().click();
  await pressTab(page, "Fill us up");
  await page.getByText("Mild", { exact: true }).click();
  // Just the next answer fails, so the same press succeeds the second time.
  server.answerNext("GetRecommendations", { errors: [{ message: "The chef is out" }] });
  await press(page, "Show recommendations");
  await expect(page.getByText(/We couldn't put your meal together/)).toBeVisible();

  await press(page, "Show recommendations");
  await expect(page.getByText("$209.40")).toBeVisible();
  await press(page, "Go back");
  await press(page, "Show recommendations");
  // The double click must add the meal once; adding it twice would bring the cart to $418.80.
  await button(page, "Add & View Cart").dblclick();
  await press(page, "Continue to checkout");
  await expect(heading(page, "Your order")).toBeVisible();
  await expect(page.getByText("$209.40").first()).toBeVisible();
});
