import { expect, type Page } from "@playwright/test";
import {
  addProduct,
  button,
  chooseRestaurant,
  findMia,
  heading,
  openAsMember,
  press,
  pressTab,
  tapTwice,
} from "./steps";
import { test } from "./test";

/** A spin takes seven seconds on a machine that has nothing else to do. */
const expectOutcome = (page: Page, title: string) =>
  expect(heading(page, title)).toBeVisible({ timeout: 30_000 });

async function openFromMore(page: Page, row: string): Promise<void> {
  await pressTab(page, "More");
  await page.getByText(row, { exact: true }).click();
}

test("a member wins an offer, pays with it, loses a spin and uses the last entry", async ({
  page,
  server,
}) => {
  test.slow();
  const mia = Object.assign(findMia(server), { orders: [], offers: [], competitionEntries: 2 });
  await openAsMember(page, server);
  await chooseRestaurant(page);

  await test.step("win a drink", async () => {
    await openFromMore(page, "Spin To Win (2)");
    await tapTwice(page, "Spin");
    await expectOutcome(page, "You’re a winner");
    await expect(page.getByTestId("promotion-card").last()).toContainText("Free Cola 375ml");
    await expect(button(page, "Spin again (1)")).toBeVisible();
    await press(page, "Back to menu");
  });

  await test.step("find it among the offers and pay with it", async () => {
    await openFromMore(page, "Your Offers");
    await press(page, "Redeem Online");
    await press(page, "Apply and add to order");
    await addProduct(page, "Classic Burger", ["Chicken Breast", "Hot"]);
    await press(page, /View Order/);
    await press(page, "Continue to checkout");
    await press(page, "Checkout");
    await page.getByRole("radio", { name: "Ending 1111" }).click();
    await expect(page.getByTestId("checkout-totals")).toContainText(/\$17\.20.*-\$4\.25Total\$12\.95/);
    await press(page, "Confirm");
    await expect(heading(page, "Get excited")).toBeVisible();
    expect(mia.orders).toMatchObject([{ orderTotalSplitArray: [{ orderTotal: 12_95 }] }]);
    await press(page, "Close");
  });

  await test.step("lose with the entry that the drink has earned", async () => {
    await openFromMore(page, "Spin To Win (2)");
    await press(page, "Spin");
    await expectOutcome(page, "Try again");
    await expect(page.getByText("Ahhh so close!")).toBeVisible();
  });

  await test.step("use the last entry", async () => {
    await press(page, "Spin again (1)");
    await expectOutcome(page, "You’re a winner");
    await expect(page.getByText(/gift card will be sent .* mia@example.com/)).toBeVisible();
    await press(page, "Close");
    await pressTab(page, "More");
    await expect(page.getByText("Your Offers", { exact: true })).toBeVisible();
    await expect(page.getByText(/Spin To Win/)).toHaveCount(0);
  });

  expect(server.received("enterCompetition")).toHaveLength(3);
});

test("with reduced motion the wheel shows the same prize", async ({ page, server }) => {
  await page.emulateMedia({ reducedMotion: "reduce" });
  await openAsMember(page, server);
  await openFromMore(page, "Spin To Win (3)");
  const atTheDrink = page.waitForFunction(() =>
    document.querySelector<HTMLElement>("[data-testid=wheel]")?.style.transform.includes("(1120deg)"),
  );
  await press(page, "Spin");

  await atTheDrink;
  await expectOutcome(page, "You’re a winner");
});
