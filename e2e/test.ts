import { test as base, type Page } from "@playwright/test";
import { type LocalServer, startServer } from "../backend/server";
import { MENU_PROMOTION_DISMISSED_KEY } from "../src/constants/storageKeys";

/** The app under test is built to ask this host, which each browser finds at a server of its own. */
export const SERVER_HOST = "server.localhost";

type TestFixtures = {
  /** When each test begins, for app and server; both clocks run on from there. Another: `test.use({ startsAt })`. */
  startsAt: string;
  /** With a fresh world, and this test's alone: change its flags, steer its answers, read what it received. */
  server: LocalServer;
  /** Somebody else's device, with the same clock and server. */
  otherPage: Page;
};

/** How far the clock of the running test is ahead of the real one. */
let clockShiftMs = 0;

/** Every browser test takes `test` from here, and so depends neither on the hour nor on another test. */
export const test = base.extend<TestFixtures, { workerServer: LocalServer }>({
  // Lunch on a Wednesday in Melbourne.
  startsAt: ["2026-03-11T12:00:00+11:00", { option: true }],
  baseURL: process.env.APP_ADDRESS,

  workerServer: [
    // biome-ignore lint/correctness/noEmptyPattern: Playwright reads from this pattern what a fixture needs.
    async ({}, use) => {
      const server = await startServer({
        now: () => new Date(Date.now() + clockShiftMs),
        print: () => {},
        appAddress: `${process.env.APP_ADDRESS}/`,
      });
      await use(server);
      await server.close();
    },
    { scope: "worker" },
  ],

  launchOptions: [
    async ({ launchOptions, workerServer }, use) => {
      const rule = `--host-resolver-rules=MAP ${SERVER_HOST} ${new URL(workerServer.address).host}`;
      await use({ ...launchOptions, args: [...(launchOptions.args ?? []), rule] });
    },
    { scope: "worker" },
  ],

  server: [
    async ({ context, startsAt, workerServer }, use) => {
      clockShiftMs = Date.parse(startsAt) - Date.now();
      workerServer.reset();
      await context.addInitScript(shiftDate, clockShiftMs);
      await context.addInitScript(dismissPromotion, {
        key: MENU_PROMOTION_DISMISSED_KEY,
        expiresAt: startsAt,
      });
      await use(workerServer);
    },
    { auto: true },
  ],

  async otherPage({ browser, server: _started }, use) {
    const context = await browser.newContext();
    await context.addInitScript(shiftDate, clockShiftMs);
    await use(await context.newPage());
    await context.close();
  },
});

/** Runs in the page. Playwright's own clock would take over timers and animation frames too. */
function shiftDate(shiftMs: number): void {
  const realNow = Date.now;
  Date.now = () => realNow() + shiftMs;
  globalThis.Date = new Proxy(Date, {
    construct: (RealDate, values, kind) =>
      Reflect.construct(RealDate, values.length > 0 ? values : [Date.now()], kind),
  });
}

/** Runs in the page. On a slow machine the menu's promotion would open in the middle of a test. */
function dismissPromotion({ key, expiresAt }: { key: string; expiresAt: string }): void {
  if (location.hostname === "localhost")
    localStorage.setItem(key, JSON.stringify({ dismissed: true, expiresAt }));
}
