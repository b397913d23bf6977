/*
 * Follows a member through the help form to a refund, one question per screen, and then tries to
 * get it twice. The browser's back button is used on the way and after the end, where it must
 * behave differently.
 */
import { expect } from "@playwright/test";
import { button, fillIn, heading, openAsMember, pickOption, press, pressTab } from "./steps";
import { test } from "./test";

test("a member gets back, once, what a missing burger cost", async ({ page, server }) => {
  await openAsMember(page, server);
  await pressTab(page, "Orders");
  await page.getByRole("link", { name: "Need help?" }).click();
  await press(page, "Wrong or missing items");
  await press(page, "Bacon + Cheese Burger, Corn Cob, 2 days ago");
  await pickOption(page, "Bacon + Cheese Burger");
  await press(page, "Next");
  await expect(heading(page, "What was wrong?")).toBeVisible();

  // The browser's back button takes one step, and what was ticked there stays.
  await page.goBack();
  await expect(page.getByRole("checkbox", { name: "Bacon + Cheese Burger" })).toBeChecked();
  await press(page, "Next");
  await pickOption(page, "Item was missing");
  await press(page, "Next");
  await fillIn(page, { Notes: "Only the corn was in the bag" });
  await press(page, "Next");
  await pickOption(page, "Refund to your original payment method");

  // Holds back the server's answer, and has to be set up before the button is pressed. Thus the
  // second click of the double click comes while the first request is still open.
  const refund = server.holdNext("refundOrder");
  await button(page, "Submit").dblclick();
  await refund.asked;
  refund.release();
  await expect(page.getByText("We've refunded your order amount of $15.45.")).toBeVisible();
  // The amount is in cents, so 1545 is the $15.45 on the screen, and nothing is given back as
  // points.
  expect(server.world.members[0]?.orders[0]?.refund).toMatchObject({ money: 1545, points: 0 });

  // Nothing leads back from the confirmation.
  await page.goBack();
  await press(page, "Close");
  await page.getByRole("link", { name: "Need help?" }).press("Enter");
  await press(page, "Other");
  await expect(button(page, /2 days ago$/)).toContainText("REFUNDED");
  // Counted at the very end, so that a late second request from the double click or the way back
  // would show.
  expect(server.received("refundOrder")).toHaveLength(1);
});
