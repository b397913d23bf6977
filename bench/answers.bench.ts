/*
 * Drives the built app in a browser against a local server, and reports how many requests and how
 * many successive rounds of answers a guest's steps cost. One page goes through the whole visit,
 * from the start over the cart and checkout to a return while the server is down, so each step
 * builds on what the earlier ones left. `watchRequests` does the counting and decides when answers
 * go out.
 */
import type { Locator, Page } from "@playwright/test";
import { type LocalServer, startServer } from "../backend/server";
import { addProduct, button, chooseRestaurant, pickRestaurant, press, saveOrderSettings } from "../e2e/steps";
import { shiftDate } from "../e2e/test";
import { startSession } from "../testing/startSession";
import { report } from "./bench";
import { buildPage, openBrowser, serve } from "./browser";

/** Requests load the servers. Answers in a row are what somebody waits for, however slow the network is. */
type Cost = { requests: number; answersInARow: number };

const LUNCHTIME = "2026-03-11T12:00:00+11:00";
/** The cart checks itself half a second after a change. */
const CHECK_MS = 1_500;
const DOWNTIME_MS = 45_000;

/**
 * The getter reads `state` anew each time, so setting the variable is enough before each event.
 * The old `now` is kept aside because the new one calls it; calling `Date.now` there would never
 * end.
 */
const COME_BACK_LATER = `{
  const { now } = Date;
  let state = "hidden";
  Object.defineProperty(document, "visibilityState", { get: () => state });
  document.dispatchEvent(new Event("visibilitychange"));
  Date.now = () => now() + 20 * 60_000;
  state = "visible";
  document.dispatchEvent(new Event("visibilitychange"));
}`;

/** In the page, whose clock a busy machine can't come between. */
const PRESS_FOUR_TIMES = `(async () => {
  const [plus] = document.querySelectorAll("[aria-label='Increase quantity']");
  for (let press = 0; press < 4; press += 1) {
    plus.click();
    await new Promise((resolve) => setTimeout(resolve, 200));
  }
})()`;

measureAnswers();

async function measureAnswers(): Promise<void> {
  // A distance to the real clock instead of a frozen time: the server starts at lunchtime and its
  // time still runs on.
  const ahead = Date.parse(LUNCHTIME) - Date.now();
  const server = await startServer({
    now: () => new Date(Date.now() + ahead),
    print: () => {},
  });
  const address = await serve(buildPage(server));
  const browser = await openBrowser();
  const page = await browser.newPage({
    viewport: { width: 412, height: 915 },
    timezoneId: "Australia/Melbourne",
  });
  // The name that the translation of this file gives to functions.
  await page.addInitScript("globalThis.__name = (value) => value");
  await page.addInitScript(shiftDate, ahead);
  // Init scripts run before the page's own, so the session is there when the app starts. They run
  // again at every load, also at the second `goto` below.
  await page.addInitScript(
    (session) => {
      for (const [key, value] of session) localStorage.setItem(key, value);
    },
    startSession(server, "mia@example.com"),
  );
  const { costOf, requestsOf } = watchRequests(page, server);

  // `goto` returns as soon as the navigation is committed, so that the loop in `costOf` hands out
  // the answers from the start on.
  const start = await costOf(
    () => page.goto(address, { waitUntil: "commit" }),
    () => canBePressed(page.getByRole("tab", { name: "Menu" })),
  );
  report("requests of a member's start until the menu can be pressed", start.requests, 12);
  report("answers in a row until then", start.answersInARow, 2);

  await chooseRestaurant(page);
  await press(page, /^Pick up .*Southbank/);
  await page.getByRole("link", { name: "Change restaurant" }).click();
  await pickRestaurant(page, "Carlton");
  // Taken after the restaurant is picked but before saving, so that only menus asked for from then
  // on count.
  const menusBefore = server.received("getMenu").length;
  await saveOrderSettings(page);
  await page.waitForTimeout(CHECK_MS);
  report(
    "requests for the menu of another restaurant that wait until it is saved",
    server.received("getMenu").length - menusBefore,
    0,
  );

  await addProduct(page, "Classic Burger", ["Chicken Breast", "Hot"]);
  await press(page, /View Order/);
  await press(page, "Continue to checkout");
  await page.waitForTimeout(CHECK_MS);
  // The presses are 200 ms apart, closer than the half second after which the cart checks itself.
  // Counting stops 200 ms after the last one.
  const steps = await requestsOf(() => page.evaluate(PRESS_FOUR_TIMES));
  report("requests while the guest presses for four more", steps, 1);

  await page.waitForTimeout(CHECK_MS);
  // A trial click presses nothing, but waits until the button could be pressed.
  await button(page, "Checkout").click({ trial: true });
  const card = page.getByRole("radio", { name: "Ending 3336" });
  const checkout = await costOf(
    () => press(page, "Checkout"),
    () => card.isVisible(),
  );
  report('answers in a row from "Checkout" until the cards show', checkout.answersInARow, 0);

  await page.waitForTimeout(CHECK_MS);
  // The wait belongs to what is measured, so that a check that the card sets off late would count
  // too.
  const choice = await requestsOf(async () => {
    await card.click();
    await page.waitForTimeout(CHECK_MS);
  });
  report("requests of a ticked card", choice, 0);

  await page.goto(address);
  await page.getByRole("tab", { name: "Menu" }).click();
  await page.waitForTimeout(CHECK_MS);
  // Aborted requests still raise the page's "request" event, so the attempts are counted although
  // none reaches the server.
  await page.route(`${server.address}/**`, (route) => route.abort());
  const downtime = await requestsOf(async () => {
    await page.evaluate(COME_BACK_LATER);
    await page.waitForTimeout(DOWNTIME_MS);
  });
  report("requests of a phone that comes back, in 45 s of a server that is down", downtime, 5);
  // Without an argument, the exit code that `report` set for a missed goal stays.
  process.exit();
}

/** Nothing lies over it. */
const canBePressed = (target: Locator): Promise<boolean> =>
  target.click({ trial: true, timeout: 500 }).then(
    () => true,
    () => false,
  );

function watchRequests(page: Page, server: LocalServer) {
  let requests = 0;
  page.on("request", (request) => {
    if (request.method() === "POST" && request.url().startsWith(server.address)) requests += 1;
  });
  // Answers are held from here on. Outside `costOf`, the interval lets them go every 10 ms, so
  // that the other steps run as usual.
  const release = server.holdAll();
  const answerAtOnce = () => setInterval(release, 10);
  let answering = answerAtOnce();

  return {
    /** From an action until something is there. Answers go out only once the page has nothing else left to do. */
    async costOf(act: () => Promise<unknown>, isDone: () => Promise<boolean>): Promise<Cost> {
      // The interval has to stop before the action, or it would give out answers that the loop
      // should count.
      clearInterval(answering);
      requests = 0;
      await act();
      let answersInARow = 0;
      // Being done is checked before anything is released, so what shows without an answer costs
      // 0. Two requests sent together are answered in one round; one that is sent only after their
      // answers makes a second round.
      for (;;) {
        await rest(page);
        if (await isDone()) break;
        if (release() > 0) answersInARow += 1;
      }
      answering = answerAtOnce();
      return { requests, answersInARow };
    },

    // Counts only until `act` ends, so whoever calls it has to include the wait for later
    // requests.
    async requestsOf(act: () => Promise<unknown>): Promise<number> {
      requests = 0;
      await act();
      return requests;
    },
  };
}

/** Until the page does nothing but wait. */
async function rest(page: Page): Promise<void> {
  // A single idle moment may lie between two tasks, so the page has to come to idle four times,
  // with 100 ms after each.
  for (let round = 0; round < 4; round += 1) {
    await page.evaluate("new Promise((resolve) => requestIdleCallback(resolve))");
    await page.waitForTimeout(100);
  }
}
