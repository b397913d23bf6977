import { type BrowserContext, test as base, expect, type Page } from "@playwright/test";
import { type LocalServer, startServer } from "../backend/server";
import type { Market } from "../backend/world/createWorld";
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

type WorkerFixtures = {
  /** Of app and server. Another, at the top of a file: `test.use({ market })`. */
  market: Market;
  workerServer: LocalServer;
};

/** The market that the app under test is built for. */
const BUILT_MARKET = "au";

/** How far the clock of the running test is ahead of the real one. */
let clockShiftMs = 0;

/** Every browser test takes `test` from here, and so depends neither on the hour nor on another test. */
export const test = base.extend<TestFixtures, WorkerFixtures>({
  // Lunch on a Wednesday in Melbourne.
  startsAt: ["2026-03-11T12:00:00+11:00", { option: true }],
  market: [BUILT_MARKET, { option: true, scope: "worker" }],
  baseURL: process.env.APP_ADDRESS,

  workerServer: [
    async ({ market }, use) => {
      const server = await startServer({
        market,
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
      await serveBuildOf(workerServer.market, context);
      await context.addInitScript(shiftDate, clockShiftMs);
      await context.addInitScript(dismissPromotion, {
        key: MENU_PROMOTION_DISMISSED_KEY,
        expiresAt: startsAt,
      });
      await use(workerServer);
    },
    { auto: true },
  ],

  async otherPage({ browser, server }, use) {
    const context = await browser.newContext();
    await serveBuildOf(server.market, context);
    await context.addInitScript(shiftDate, clockShiftMs);
    await use(await context.newPage());
    await context.close();
  },
});

/** The markets' builds differ in one setting. It is rewritten on its way to the browser, which saves a second bundler. */
async function serveBuildOf(market: Market, context: BrowserContext): Promise<void> {
  if (market === BUILT_MARKET) return;
  const setting = (value: Market) => String.raw`\"DAVIRE_MARKET\":\"${value}\"`;
  await context.route("**/index.ts.bundle?*", async (route) => {
    const response = await route.fetch();
    const build = await response.text();
    expect(build.includes(setting(BUILT_MARKET)), "the build names its market").toBe(true);
    await route.fulfill({ response, body: build.replace(setting(BUILT_MARKET), setting(market)) });
  });
}

/** Runs in the page. Playwright's own clock would take over timers and animation frames too. */
export function shiftDate(shiftMs: number): void {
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
