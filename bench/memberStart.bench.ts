import type { Browser, Page } from "@playwright/test";
import { type LocalServer, startServer } from "../backend/server";
import { startSession } from "../testing/startSession";
import { median, report } from "./bench";
import { buildPage, mainThreadWork, openBrowser, serve } from "./browser";

const RUNS = 9;
const TABS = ["@/screens/pastOrders/PastOrders", "@/screens/perks/Perks", "@/screens/more/More"];

measureMemberStart();

async function measureMemberStart(): Promise<void> {
  const server = await startServer({ print: () => {} });
  const standIns = Object.fromEntries(TABS.map((name) => [name, "bench/EmptyTab.tsx"]));
  const app = await serve(buildPage(server));
  const withEmptyTabs = await serve(buildPage(server, { standIns }));
  const browser = await openBrowser();

  const whole: number[] = [];
  const empty: number[] = [];
  for (let run = 0; run < RUNS; run += 1) {
    whole.push(await workUntilAtRest(browser, server, app));
    empty.push(await workUntilAtRest(browser, server, withEmptyTabs));
  }
  report(
    "main-thread work of a member's start until the page is at rest, to that with the Orders, Perks and More tabs empty",
    median(whole) / median(empty),
    1.15,
  );
  process.exit();
}

function workUntilAtRest(browser: Browser, server: LocalServer, address: string): Promise<number> {
  const signIn = (page: Page) =>
    page.addInitScript(
      (session) => {
        for (const [key, value] of session) localStorage.setItem(key, value);
      },
      startSession(server, "mia@example.com"),
    );

  async function start(page: Page): Promise<void> {
    await page.goto(address);
    // The greeting is the last to come, once the splash has gone. Playwright's own search would count as work.
    await page.waitForFunction(
      `document.querySelector("[aria-label='fire it up?']") && !document.querySelector("[data-testid=splash-screen]")`,
      undefined,
      { polling: 100 },
    );
    await page.waitForLoadState("networkidle");
    await page.evaluate("new Promise((resolve) => requestIdleCallback(resolve))");
  }

  return mainThreadWork(browser, start, signIn);
}
