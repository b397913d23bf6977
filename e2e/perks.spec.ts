import { expect, type Page } from "@playwright/test";
import {
  button,
  chooseRestaurant,
  fillIn,
  findMia,
  findRestaurant,
  heading,
  openAsMember,
  pickOption,
  press,
  pressTab,
  raiseSheet,
  tapTwice,
} from "./steps";
import { test } from "./test";

const tab = (page: Page) => page.getByTestId("PERKS_VIEW");

async function followLink(page: Page, name: string): Promise<void> {
  await raiseSheet(tab(page));
  await tab(page).getByRole("link", { name }).click();
}

/** From the loyalty tab, whose cards stand in the order of the server's offers. */
async function openOffer(page: Page, position: number): Promise<void> {
  await pressTab(page, "Perks");
  await tab(page).getByTestId("promotion-card-button").nth(position).click();
  await expect(heading(page, "Offer Details")).toBeVisible();
}

const expectMenu = (page: Page) =>
  expect(page.getByRole("tab", { name: "Menu" })).toHaveAttribute("aria-selected", "true");

test("an offer is applied, removed and replaced, and takes the same off on the page and in the books", async ({
  page,
  server,
}) => {
  test.slow();
  const mia = findMia(server);
  Object.assign(mia, { orders: [], offers: ["halfPriceChicken", "cheapTart"] });
  await openAsMember(page, server);
  await chooseRestaurant(page);

  await test.step("a plain product is added at once", async () => {
    await openOffer(page, 1);
    await tapTwice(page, "Apply and add to order");
    await expectMenu(page);
    await expect(button(page, /View Order/)).toContainText("$2.50");
  });

  await test.step("the product stays when its offer is removed", async () => {
    await openOffer(page, 1);
    await press(page, "Remove offer from order");
    await expect(tab(page).getByTestId("promotion-card-button")).toHaveText(["REDEEM", "REDEEM"]);
    await expect(button(page, /View Order/)).toContainText("$4.50");
  });

  await test.step("a product with choices opens its sheet first", async () => {
    await openOffer(page, 0);
    await press(page, "Apply and add to order");
    await pickOption(page, "Hot");
    await press(page, /^Add to order/);
    await expectMenu(page);
  });

  await test.step("the order is paid", async () => {
    await press(page, /View Order/);
    await press(page, "Continue to checkout");
    await press(page, "Checkout");
    await page.getByRole("radio", { name: "Ending 1111" }).click();
    await expect(page.getByTestId("checkout-totals")).toContainText(/\$31\.45.*-\$13\.48Total\$17\.97/);
    await press(page, "Confirm");
    await expect(page.getByTestId("order-totals-section")).toContainText("Total$17.97");
    expect(mia).toMatchObject({
      orders: [{ orderTotalSplitArray: [{ orderTotal: 17_97 }] }],
      usedOffers: ["halfPriceChicken"],
      balances: { points: 44.3 },
    });
  });

  await test.step("tab and statement have its points", async () => {
    await press(page, "Close");
    await pressTab(page, "Perks");
    await expect(page.getByTestId("zesta-perks-tile")).toContainText("You now have $44.30");
    await followLink(page, "point activity");
    await expect(page.getByTestId(/^transaction-/)).toContainText(["+1.8 pts ($1.80)"]);
  });
});

test("an unknown and a used receipt are refused, and a double tap claims a good one once", async ({
  page,
  server,
}) => {
  await openAsMember(page, server);
  await pressTab(page, "Perks");
  await followLink(page, "Add new receipt");
  await findRestaurant(page, "Southbank");
  for (const placeholder of ["DD/MM/YYYY", "6:00pm"]) {
    await page.getByText(placeholder).click();
    await press(page, "OK");
  }
  const total = page.getByRole("textbox", { name: "Receipt total" });
  await total.pressSequentially("23");
  await fillIn(page, { "Receipt number": "7654321" });
  await press(page, "Claim Missing Points");
  await expect(page.getByRole("link", { name: /reach out to our customer care team/ })).toBeInViewport();
  await expect(total).toHaveValue("$23.00");

  await fillIn(page, { "Receipt number": "1000003" });
  await press(page, "Claim Missing Points");
  await expect(page.getByText("This receipt has already been used.")).toBeInViewport();

  await fillIn(page, { "Receipt number": "1000001", "Receipt total": "12.5" });
  const answer = server.holdNext("addReceiptMember");
  await tapTwice(page, "Claim Missing Points");
  answer.release();
  await expect(heading(page, "Your receipt has been submitted.")).toBeVisible();
  expect(server.received("addReceiptMember")).toHaveLength(3);

  await press(page, "Go back");
  await expect(page.getByTestId("zesta-perks-tile")).toContainText("You now have $43.75");
  expect(findMia(server).balances.points).toBe(43.75);
});

test("the tab opens with its content in place, so that a quick tap hits what it is meant for", async ({
  page,
  server,
}) => {
  await openAsMember(page, server);
  await expect(page.getByTestId("splash-screen")).toHaveCount(0);
  const places = page.evaluate(async () => {
    const seen = new Set<string>();
    for (let frames = 0; frames < 30; ) {
      await new Promise(requestAnimationFrame);
      const content = document.querySelector("[data-testid=PERKS_VIEW]")?.getBoundingClientRect();
      if (!content || content.top >= innerHeight) continue;
      seen.add(`${Math.round(content.top)} to ${Math.round(content.bottom)}`);
      frames += 1;
    }
    return [...seen];
  });
  await pressTab(page, "Perks");
  expect(await places).toHaveLength(1);
});
