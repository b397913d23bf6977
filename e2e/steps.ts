import { expect, type Page } from "@playwright/test";
import type { LocalServer } from "../backend/server";
import { type MemberEmail, startSession } from "../testing/startSession";

export const heading = (page: Page, name: string) => page.getByRole("heading", { name, exact: true });
export const button = (page: Page, name: string | RegExp) => page.getByRole("button", { name, exact: true });
export const press = (page: Page, name: string | RegExp) => button(page, name).click();
export const pressTab = (page: Page, name: string) => page.getByRole("tab", { name }).click();

/** A guest is first asked to sign in, and goes on to the tabs. */
export async function openAsGuest(page: Page): Promise<void> {
  await page.goto("/");
  await expect(heading(page, "Login")).toBeVisible();
  await press(page, "Back");
  await expect(page.getByRole("tab", { name: "Home" })).toBeVisible();
}

/** Starts the app of somebody who signed in on an earlier visit. */
export async function openAsMember(page: Page, server: LocalServer, email: MemberEmail = "mia@example.com") {
  await page.addInitScript(
    (session) => {
      // Only before the first start: a sign-out must outlast a reload.
      if (localStorage.length === 0) for (const [key, value] of session) localStorage.setItem(key, value);
    },
    startSession(server, email),
  );
  await page.goto("/");
  await expect(page.getByRole("tab", { name: /Order/ })).toBeVisible();
}
