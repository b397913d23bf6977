/*
 * Exercises a member's account through the browser: profile edits, pickers, saved cards, deletion,
 * and what signing out or in leaves on the screen. Rows are reached from the More tab, and an edit
 * is checked on the row that opened it. Changes are then looked for where they would surface
 * later: after a reload, at the checkout, or under the next member. Steps within a test depend on
 * one another, since later ones sign in with, or search for, what earlier ones changed.
 */
import { expect, type Page } from "@playwright/test";
import {
  addProduct,
  button,
  chooseRestaurant,
  enterSmsCode,
  fillIn,
  heading,
  openAsGuest,
  openAsMember,
  openSignIn,
  press,
  pressTab,
  raiseSheet,
  signIn,
} from "./steps";
import { test } from "./test";

async function openRow(page: Page, name: string): Promise<void> {
  await pressTab(page, "More");
  await press(page, name);
}

async function changeText(page: Page, row: string, text: string): Promise<void> {
  await press(page, row);
  await fillIn(page, { [row]: text });
  await press(page, "Apply");
  // Waiting for the row to show the text keeps the next change from starting before this one has
  // landed.
  await expect(button(page, row)).toContainText(text);
}

/** The address of the page that the press opens beside the app. */
async function pressToLeave(page: Page, name: string): Promise<string> {
  // Listening starts before the press, because a page that opens at once would otherwise fire its
  // event unheard.
  const opening = page.context().waitForEvent("page");
  await press(page, name);
  const opened = await opening;
  const address = opened.url();
  await opened.close();
  return address;
}

test("a member's changes outlast a reload, and a deleted account signs nobody in", async ({
  page,
  server,
}) => {
  test.slow();
  await openAsMember(page, server, "noah@example.com");
  await openRow(page, "Profile");
  await changeText(page, "First name", "Noel");
  await changeText(page, "Email", "noel@example.com");
  await press(page, "Gender");
  // Names match as case-insensitive substrings by default, so a plain Male would match a Female
  // option too.
  await page.getByRole("radio", { name: "Male", exact: true }).tap();
  await press(page, "Birthday");
  await page.getByRole("dialog", { name: "Pick a date" }).getByLabel("Pick a date").fill("1988-07-09");
  await press(page, "OK");
  // Four values were changed, yet two updateProfile requests are awaited; the poll makes sure that
  // both have reached the server before the page is left.
  await expect.poll(() => server.received("updateProfile")).toHaveLength(2);
  await press(page, "Go back");
  await expect(page.getByText("Ola, Noel!")).toBeVisible();

  await press(page, "Communication Preferences");
  await page.getByRole("checkbox", { name: /^SMS/ }).click();
  await press(page, "Update Preferences");
  await expect(heading(page, "Your account")).toBeVisible();
  expect(await pressToLeave(page, "Download Digital Wallet")).toContain("/wallet-pass");

  await page.reload();
  await openRow(page, "Communication Preferences");
  await expect(page.getByRole("checkbox", { name: /^SMS/ })).toBeChecked();
  await press(page, "Go back");
  await press(page, "Profile");
  // The date went in as 1988-07-09 and has to read back with the day first, as 09/07/1988.
  const details = { "First name": "Noel", Email: "noel@example.com", Gender: "Male", Birthday: "09/07/1988" };
  for (const [row, text] of Object.entries(details)) {
    await expect(button(page, row)).toHaveAccessibleDescription(text);
  }

  await press(page, /click here/);
  expect(await pressToLeave(page, "Delete anyway")).toContain("/account/deleted");
  await openSignIn(page);
  // The address was changed above, so the refusal has to be tested with the new one. The old one
  // could fail for that reason alone and would prove nothing about the deletion.
  await signIn(page, "noel@example.com", "Noah-eats-2");
  await expect(page.getByText("Incorrect username or password.")).toBeVisible();
});

test("the pickers work by keyboard", async ({ page, server }) => {
  const { keyboard } = page;
  await openAsMember(page, server, "noah@example.com");
  await openRow(page, "Profile");

  // The key goes to the button itself, which gives the later check a place for the focus to return
  // to.
  await button(page, "State").press("Enter");
  await expect(page.getByRole("dialog", { name: "State" })).toBeVisible();
  await page.getByRole("radio", { name: "VIC" }).focus();
  await keyboard.press("Tab");
  await keyboard.press("Enter");
  await expect(button(page, "State")).toContainText("NSW");
  await expect(button(page, "State")).toBeFocused();

  // A minor's birthday is questioned, and its picker comes back.
  const date = page.getByRole("dialog", { name: "Pick a date" }).getByLabel("Pick a date");
  await button(page, "Birthday").press("Enter");
  await date.fill("2012-02-03");
  await keyboard.press("Enter");
  await button(page, "CHECK YOUR DETAILS").press("Enter");
  // Enter on the warning must not discard the questioned date: it is still in the field, ready to
  // be corrected.
  await expect(date).toHaveValue("2012-02-03");
  await expect(date).toBeFocused();
  await keyboard.press("Escape");
  // Escape abandons the date, so the row falls back to its placeholder.
  await expect(button(page, "Birthday")).toContainText("DD/MM/YYYY");
});

test("a removed card is missed at the checkout", async ({ page, server }) => {
  await openAsMember(page, server);
  await openRow(page, "Payment Methods");
  await press(page, "Ending in 3336");
  await press(page, "Remove card");
  // Given an array, the check covers the whole list: exactly these two cards, in this order.
  await expect(button(page, /^Ending in/)).toHaveText(["Ending in 1111", "Ending in 1114"]);
  await press(page, "Go back");

  await chooseRestaurant(page);
  await addProduct(page, "Chocolate Mousse");
  await press(page, /View Order/);
  await press(page, "Continue to checkout");
  await press(page, "Checkout");
  // A card that should be there is awaited first. Without that, the count of zero below would also
  // pass on a list that hasn't loaded yet.
  await expect(page.getByRole("radio", { name: "Ending 1111" })).toBeVisible();
  await expect(page.getByRole("radio", { name: "Ending 3336" })).toHaveCount(0);
});

test("the member after a sign-out finds nothing of the one before", async ({ page, server }) => {
  test.slow();
  // Her name, number and points, and the button on her orders. The body's text has that of covered tabs too.
  const traces = ["Mia", "6001428044524987", "42.5", /Re-?order/i];
  const body = page.locator("body");
  // Opening the tabs one after another gives each the chance to load its content into the body.
  // More comes last, which leaves the test on the tab with the account rows.
  const visitTabs = async () => {
    for (const tab of ["Order", "Perks", "Home", "More"]) await pressTab(page, tab);
  };
  await openAsMember(page, server);
  await visitTabs();
  // The traces have to be there for Mia first; otherwise their absence for the next member would
  // mean nothing.
  for (const trace of traces) await expect(body).toContainText(trace);
  await press(page, "Payment Methods");
  await expect(button(page, "Ending in 1111")).toBeVisible();
  await press(page, "Go back");
  await raiseSheet(button(page, "Payment Methods"));
  await press(page, "Sign Out");

  await openSignIn(page);
  await signIn(page, "noah@example.com", "Noah-eats-2");
  await enterSmsCode(page, server);
  await press(page, "Maybe later");
  await expect(page.getByText("Ola, Noah!")).toBeInViewport();
  await visitTabs();
  for (const trace of traces) await expect(body).not.toContainText(trace);
  await press(page, "Payment Methods");
  await expect(page.getByText("You currently have no saved payment methods.")).toBeVisible();
});

test("a guest's row leads through the sign-in to its place, and back to the tab", async ({ page }) => {
  await openAsGuest(page);
  await openRow(page, "Your Favourites");
  await press(page, "Sign in");
  await signIn(page, "mia@example.com", "Mia-eats-1");
  await press(page, "Maybe later");
  await press(page, /^Southbank, /);
  await expect(button(page, "Order now")).toBeVisible();

  // Two ways back are taken, first the browser's and then the app's own button. The sign-in must
  // not be a stop between them, or the account's heading wouldn't be reached.
  await page.goBack();
  await press(page, "Go back");
  await expect(heading(page, "Your account")).toBeInViewport();
});
