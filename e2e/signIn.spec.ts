import { expect, type Page } from "@playwright/test";
import {
  addProduct,
  button,
  chooseRestaurant,
  enterSmsCode,
  fillIn,
  heading,
  isKept,
  openAsGuest,
  openSignIn,
  press,
  signIn,
} from "./steps";
import { test } from "./test";

const follow = (page: Page, name: string) => page.getByRole("link", { name }).click();
const tab = (page: Page, name: string) => page.getByRole("tab", { name });

test("a guest's cart outlasts a wrong password, a profile that fails to load and the sign-in", async ({
  page,
  server,
}) => {
  test.slow();
  await openAsGuest(page);
  await chooseRestaurant(page);
  await addProduct(page, "Classic Burger", ["Chicken Breast", "Hot"]);
  await press(page, /View Order/);
  await press(page, "Continue to checkout");
  await press(page, "Checkout");

  await press(page, "Sign in");
  await signIn(page, "mia@example.com", "Mia-guesses-9");
  await expect(page.getByText("Incorrect username or password.")).toBeVisible();
  server.answerNext("getProfile", { errors: [{ message: "Profiles are resting" }] });
  await signIn(page, "mia@example.com", "Mia-eats-1");
  await expect(page.getByText("Profiles are resting")).toBeVisible();
  await press(page, "Sign in");
  await press(page, "Turn on notifications");
  await press(page, "Allow");

  await expect(tab(page, "Orders")).toBeVisible();
  await tab(page, "Menu").click();
  await expect(button(page, /View Order/)).toContainText("$12.95");
});

test("a reset and a second code lead to an invitation, with no password left anywhere and no prompt behind", async ({
  page,
  server,
}) => {
  test.slow();
  const passwords = ["Noah-guesses-9", "Noah-eats-3"] as const;
  const traces: unknown[] = [];
  page.on("request", (request) => traces.push(request.url()));
  page.on("console", (line) =>
    traces.push(Promise.all(line.args().map((value) => value.jsonValue())).catch(() => line.text())),
  );
  async function expectNoTrace(): Promise<void> {
    const written = JSON.stringify(await Promise.all(traces));
    expect(written).toContain("MFA resend clicked");
    for (const password of passwords) {
      expect(written).not.toContain(password);
      expect(await isKept(page, password)).toBe(false);
    }
  }

  await page.goto("/group-join?group=7f3a");
  await openSignIn(page);
  await signIn(page, "noah@example.com", passwords[0]);
  await expect(page.getByText("Incorrect username or password.")).toBeVisible();
  await follow(page, "Forgotten password?");
  await press(page, "Send reset code");
  await expect(page.getByText("A reset password code was sent to")).toBeVisible();
  await fillIn(page, {
    "Reset Code": server.messages.at(-1)?.code ?? "",
    "Create New Password": passwords[1],
    "Confirm New Password": passwords[1],
  });
  await press(page, "Reset password");
  await expect(heading(page, "Two-factor authentication")).toBeVisible();
  await follow(page, "Resend code");
  await expect(page.getByText("Code resent to your mobile number")).toBeVisible();
  await expectNoTrace();

  await enterSmsCode(page, server);
  await press(page, "Maybe later");
  await expect(page.getByText("Couldn't find your group")).toBeVisible();
  expect(server.received("group")).toEqual([{ id: "7f3a" }]);
  await expectNoTrace();
  await press(page, "Take me back");
  await tab(page, "More").click();
  await expect(tab(page, "More")).toHaveAttribute("aria-selected", "true");
});

test("the browser's back button goes through the flow screen by screen", async ({ page }) => {
  await page.goto("/");
  await openSignIn(page);
  await follow(page, "Forgotten password?");
  await expect(heading(page, "Forgot password")).toBeVisible();

  for (const title of ["Sign in", "Account", "Are you a member?"]) {
    await page.goBack();
    await expect(heading(page, title)).toBeVisible();
  }
});
