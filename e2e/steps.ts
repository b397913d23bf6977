import { expect, type Locator, type Page } from "@playwright/test";
import type { LocalServer } from "../backend/server";
import { type MemberEmail, startSession } from "../testing/startSession";

export const heading = (page: Page, name: string) => page.getByRole("heading", { name, exact: true });
export const button = (page: Page, name: string | RegExp) => page.getByRole("button", { name, exact: true });
export const press = (page: Page, name: string | RegExp) => button(page, name).click();
export const pressTab = (page: Page, name: string) => page.getByRole("tab", { name }).click();

/** What lies below the edge of a tab's sheet can't be pressed. `content` is something on the sheet. */
export async function raiseSheet(content: Locator): Promise<void> {
  await content.hover();
  await content.page().mouse.wheel(0, 100);
}

/** A double click on the spot where the button stands, whatever stands there at its second half. */
export async function tapTwice(page: Page, name: string): Promise<void> {
  await button(page, name).click({ trial: true });
  const { x = 0, y = 0, width = 0, height = 0 } = (await button(page, name).boundingBox()) ?? {};
  await page.mouse.click(x + width / 2, y + height / 2);
  // As a browser counts it. On its own, it would be a click that the user meant for the next screen.
  await page.mouse.down({ clickCount: 2 });
  await page.waitForTimeout(80);
  await page.mouse.up({ clickCount: 2 });
}

export function findMia({ world }: LocalServer) {
  const mia = world.members.find(({ givenName }) => givenName === "Mia");
  if (!mia) throw new Error("Mia is no member");
  return mia;
}

/** A guest is first asked to sign in, and goes on to the tabs. */
export async function openAsGuest(page: Page): Promise<void> {
  await page.goto("/");
  await press(page, "Browse our menu");
  await expect(page.getByRole("tab", { name: "Home" })).toBeVisible();
}

/** Starts the app of somebody who signed in on an earlier visit. */
export async function openAsMember(page: Page, server: LocalServer, email: MemberEmail = "mia@example.com") {
  await page.addInitScript(
    (session) => {
      // Only before the first start: a sign-out must outlast a reload.
      if (location.hostname !== "localhost" || localStorage.getItem("hasStarted")) return;
      localStorage.setItem("hasStarted", "true");
      for (const [key, value] of session) localStorage.setItem(key, value);
    },
    startSession(server, email),
  );
  await page.goto("/");
  await expect(page.getByRole("tab", { name: /Order/ })).toBeVisible();
}

/** From the question whether one is a member to the form. */
export async function openSignIn(page: Page): Promise<void> {
  await press(page, "Sign in or create an account");
  await press(page, "Sign in");
}

/** Types into the fields that have these labels. */
export async function fillIn(page: Page, texts: Record<string, string>): Promise<void> {
  for (const [name, text] of Object.entries(texts)) {
    await page.getByRole("textbox", { name, exact: true }).fill(text);
  }
}

/** On the sign-in form. */
export async function signIn(page: Page, email: string, password: string): Promise<void> {
  await expect(heading(page, "Sign in to your account")).toBeVisible();
  await fillIn(page, { Email: email, Password: password });
  await press(page, "Sign in");
}

/** Waits until the code is asked for, and enters the one of the newest SMS. */
export async function enterSmsCode(page: Page, server: LocalServer): Promise<void> {
  await expect(heading(page, "Two-factor authentication")).toBeVisible();
  await fillIn(page, { "Authentication Code": server.messages.at(-1)?.code ?? "" });
  await press(page, "Sign in");
}

/** Whether the browser's history, or anything that pages store, holds the text. */
export async function isKept(page: Page, text: string): Promise<boolean> {
  const browser = await page.context().newCDPSession(page);
  const { entries } = await browser.send("Page.getNavigationHistory");
  const stored = await page.evaluate(() => [history.state, { ...localStorage }, { ...sessionStorage }]);
  return JSON.stringify([entries.map(({ url }) => url), stored]).includes(text);
}

/** From the menu tab, by the name on its tile. The list draws only the rows near the screen, so it is scrolled there. */
export async function openProduct(page: Page, name: string): Promise<void> {
  const tiles = page.getByTestId(/^food-tile-.*-pressable$/);
  const tile = tiles.filter({ has: page.getByText(name, { exact: true }) }).first();
  await expect(async () => {
    if ((await tile.count()) === 0) await tiles.last().scrollIntoViewIfNeeded({ timeout: 1000 });
    expect(await tile.count()).toBe(1);
  }).toPass({ intervals: [100] });
  await tile.click();
  await expect(button(page, /^Add to order/)).toBeVisible();
}

/** Presses an option on the product sheet, be it a row or a tile. Its name may go on with a price. */
export function pickOption(page: Page, name: string): Promise<void> {
  const options = page.getByRole("radio").or(page.getByRole("checkbox")).or(page.getByRole("button"));
  return options
    .filter({ has: page.getByText(name, { exact: true }) })
    .last()
    .click();
}

/** From the menu tab and back to it: `addProduct(page, "Classic Burger", ["Chicken Breast", "Hot"])`. */
export async function addProduct(page: Page, name: string, options: readonly string[] = []): Promise<void> {
  await openProduct(page, name);
  for (const option of options) await pickOption(page, option);
  await press(page, /^Add to order/);
  await expect(page.getByTestId("add-to-order-button")).toHaveCount(0);
}

/** The menu asks for the order's settings by itself while some are missing. */
export async function openOrderSettings(page: Page): Promise<void> {
  await pressTab(page, "Menu");
  await expect(heading(page, "Order details")).toBeInViewport();
}

/** In the order's settings: finds the restaurant of a suburb. */
export async function findRestaurant(page: Page, suburb: string): Promise<void> {
  await press(page, "Find a restaurant");
  await pickRestaurant(page, suburb);
}

/** In the restaurant finder. */
export async function pickRestaurant(page: Page, suburb: string): Promise<void> {
  await page.getByRole("textbox", { name: "Search by location" }).fill(suburb);
  await press(page, new RegExp(`^${suburb} [\\w ]+, (Australia|New Zealand)$`));
  await press(page, new RegExp(`^${suburb}, `));
}

export async function saveOrderSettings(page: Page): Promise<void> {
  await press(page, "Save and continue");
  await expect(heading(page, "Order details")).toHaveCount(0);
}

/** From the tabs of a fresh start to the menu of a restaurant, for pick-up as soon as possible. */
export async function chooseRestaurant(page: Page, suburb = "Southbank"): Promise<void> {
  await openOrderSettings(page);
  await press(page, "Pick up");
  await findRestaurant(page, suburb);
  await saveOrderSettings(page);
}
