/*
 * Sends reports through `analytics` and compares what the three services were told, call by call.
 * Before each test every operation of the services is wrapped so that it writes its name and
 * arguments to `told` and then does its usual work, while `log` gathers the logger's lines. Most
 * reports go out in the background, so a test calls `settle` before it looks. The identity of a
 * member outlasts a report, which is why the clean-up signs out and clears it.
 */
import { ANALYTICS_EVENTS } from "@/constants";
import { facebook, googleAnalytics, mParticle } from "@/platform/analytics/standIn";
import { buildConfigFor } from "../../../backend/buildConfig";
import { type LogLine, watchLog } from "../logger";
import type { Report } from "./Destination";
import { analytics } from "./index";
import { getCurrentIdentifiedUser, resetCurrentIdentity } from "./mParticleIdentity";

// Imports run before this line, so the configuration has to be read when a report is made and not
// while modules load. The Australian market is what puts "AUD" and "au" into the expectations.
process.env.EXPO_PUBLIC_BUILD_CONFIG = JSON.stringify({
  ...buildConfigFor({ address: "http://127.0.0.1:4000", market: "au" }),
  MPARTICLE_ENABLED: "true",
});

const services = { mParticle, googleAnalytics, facebook };
/** What the services were told: "facebook.logEvent", then the arguments. */
let told: unknown[][];
let log: LogLine[];
let stopWatching: () => void;

beforeEach(() => {
  told = [];
  log = [];
  stopWatching = watchLog((line) => log.push(line));
  for (const [name, service] of Object.entries(services)) {
    for (const [operation, perform] of Object.entries(service)) {
      // `perform` is the operation as it was before the spy took its place, so the wrapper can
      // call it without calling itself.
      jest
        .spyOn(service as Record<string, (...args: unknown[]) => unknown>, operation)
        .mockImplementation((...args) => {
          // Asking for the current user tells the service nothing, so it is left out of the list.
          if (operation !== "getCurrentUserId") told.push([`${name}.${operation}`, ...args]);
          return perform(...args);
        });
    }
  }
});

afterEach(async () => {
  // Signing out comes first, while the spies still stand and the log is still watched, so that
  // what it sets off ends within this test.
  analytics.reset();
  // `setImmediate` fires once the waiting promise callbacks have run, including those that they
  // add, so a chain of settled promises is through by then.
  await settle();
  resetCurrentIdentity();
  stopWatching();
  // Without this the next `beforeEach` would find the spies in place, take one for `perform`, and
  // have it call itself without end.
  jest.restoreAllMocks();
});

/** Reports go out without anybody waiting. */
const settle = () => new Promise(setImmediate);

/**
 * One product in the app's words, and below it the same in Google Analytics' words.
 */
const burger = { product_id: "1001", name: "Burger", price: 21.8, quantity: 2, category: "Burgers" };
const item = { item_id: "1001", item_name: "Burger", price: 21.8, quantity: 2, item_category: "Burgers" };
/**
 * The source's type and id are joined by a slash. The id has a slash of its own, hence the three
 * parts of `item_list_id` in the item below.
 */
const guestBurger = {
  ...burger,
  orderType: "DINE_IN",
  sources: [{ type: "group-order-invitee", id: "group-1/cart-2", label: "Group invitee cart" }],
};
const guestItem = {
  ...item,
  item_category5: "DINE_IN",
  item_list_id: "group-order-invitee/group-1/cart-2",
  item_list_name: "Group invitee cart",
};

// Each `expected` is the whole list in order, so a service that is missing from it must not have
// been told. The first product has no price: Google Analytics gets a value of 0, Facebook gets
// `undefined`, and the item has no price at all. The order's reference is empty, so "cart-1"
// becomes the transaction's id.
test.each<{ report: Report; expected: unknown[][] }>([
  {
    report: [
      ANALYTICS_EVENTS.PRODUCT_VIEWED,
      { product_id: "1001", name: "Burger", analyticsCategory: "Hot" },
    ],
    expected: [
      [
        "googleAnalytics.logEvent",
        "view_item",
        {
          currency: "AUD",
          value: 0,
          items: [{ item_id: "1001", item_name: "Burger", item_category2: "Hot" }],
        },
      ],
      [
        "facebook.logEvent",
        "fb_mobile_content_view",
        undefined,
        { fb_content_id: "1001", fb_content_type: "product", fb_currency: "AUD" },
      ],
    ],
  },
  {
    report: [ANALYTICS_EVENTS.PRODUCT_ADDED, burger],
    expected: [
      ["mParticle.logEvent", "product_added", "Unknown"],
      ["googleAnalytics.logEvent", "add_to_cart", { currency: "AUD", value: 21.8, items: [item] }],
      [
        "facebook.logEvent",
        "fb_mobile_add_to_cart",
        21.8,
        {
          fb_content_id: "1001",
          fb_content_name: "Burger",
          fb_content_type: "product",
          fb_currency: "AUD",
        },
      ],
    ],
  },
  {
    report: [ANALYTICS_EVENTS.RECOMMENDED_CART_ADJUSTED_ADDED, { cartId: "cart-1", product: burger }],
    expected: [
      ["googleAnalytics.logEvent", "recommended_cart_adjusted_added", { cartId: "cart-1", ...item }],
    ],
  },
  {
    report: [ANALYTICS_EVENTS.CHECKOUT_STARTED, { products: [guestBurger], total: 21.8 }],
    expected: [
      ["mParticle.logEvent", "checkout_started", "Navigation"],
      ["googleAnalytics.logEvent", "begin_checkout", { currency: "AUD", value: 21.8, items: [guestItem] }],
      ["facebook.logEvent", "fb_mobile_initiated_checkout", 21.8],
    ],
  },
  {
    report: [
      ANALYTICS_EVENTS.ORDER_COMPLETED,
      {
        cartId: "cart-1",
        products: [burger],
        total: 25,
        coupon: "Free chips",
        shipping: 3.2,
        orderReference: "",
      },
    ],
    expected: [
      ["mParticle.logEvent", "order_completed", "Transaction"],
      [
        "googleAnalytics.logEvent",
        "purchase",
        {
          coupon: "Free chips",
          currency: "AUD",
          items: [item],
          shipping: 3.2,
          transaction_id: "cart-1",
          value: 25,
        },
      ],
      ["facebook.logPurchase", 25, "AUD"],
    ],
  },
  {
    report: [ANALYTICS_EVENTS.APP_LOAD_SPEED, { load_speed_ms: 900 }],
    expected: [["googleAnalytics.logEvent", "app_load_speed", { load_speed_ms: 900 }]],
  },
  {
    report: [ANALYTICS_EVENTS.USER_MULTI_FACTOR_AUTH_RESENT],
    expected: [["googleAnalytics.logEvent", "user_multi_factor_auth_resent", undefined]],
  },
])("$report.0 in each service's own words", async ({ report, expected }) => {
  analytics.track(...report);
  await settle();

  expect(told).toEqual(expected);
});

test("a developer reads each report as one line", async () => {
  analytics.track(ANALYTICS_EVENTS.PRODUCT_ADDED, burger);

  // No settling is needed, as the line is written before `track` returns. Arrays must match in
  // length, so a second line would fail this.
  expect(log).toMatchObject([{ level: "log", message: "Analytics: Product Added", data: burger }]);
});

test("mParticle hears of two screens, Google Analytics of all", async () => {
  analytics.page({ url: "Home" });
  analytics.page({ url: "Cart" });

  // The second screen has no line for mParticle. These calls too are made before `page` returns.
  expect(told).toEqual([
    ["mParticle.logScreenEvent", "home_viewed"],
    ["googleAnalytics.logScreenView", { screen_name: "Home" }],
    ["googleAnalytics.logScreenView", { screen_name: "Cart" }],
  ]);
});

test("a service that fails disturbs neither the caller nor the others", async () => {
  // This replaces the recording wrapper, so mParticle's failed call isn't in `told`. It throws at
  // once instead of rejecting, the harder case for the caller.
  jest.spyOn(mParticle, "logEvent").mockImplementation(() => {
    throw new Error("No network");
  });
  analytics.track(ANALYTICS_EVENTS.CART_VIEWED, { products: [], total: 0 });
  await settle();

  // Facebook is absent because it has no operation for a viewed cart.
  expect(told).toMatchObject([["googleAnalytics.logEvent", "view_cart", {}]]);
  expect(log).toContainEqual(expect.objectContaining({ level: "warn", message: "Analytics report failed" }));
});

const member = { memberNumber: "6011", email: "mia@example.com" };
/**
 * What mParticle should get for this member: the member number as customer id, and the e-mail a
 * second time with the market in front.
 */
const identity = { customerId: "6011", email: "mia@example.com", other: "au_mia@example.com" };

test("a member is identified once, and anew after signing out", async () => {
  analytics.identify("user-1", member);
  await settle();
  expect(getCurrentIdentifiedUser()).toEqual(expect.any(String));
  analytics.identify("user-1", member);
  await settle();
  // A function, so that each use filters `told` as it stands by then.
  const identifications = () => told.filter(([operation]) => operation === "mParticle.identify");
  expect(identifications()).toEqual([["mParticle.identify", identity]]);

  analytics.reset();
  await settle();
  expect(getCurrentIdentifiedUser()).toBeUndefined();
  expect(told).toContainEqual([
    "mParticle.logEvent",
    "user_signed_out",
    "UserPreference",
    { marketplace: "au" },
  ]);

  // The same member as before: signing out must have cleared what made the second call above send
  // nothing.
  analytics.identify("user-1", member);
  await settle();
  expect(identifications()).toHaveLength(2);
});

test("signing in tells mParticle who it is, and Google Analytics only that it happened", async () => {
  analytics.track(ANALYTICS_EVENTS.USER_SIGNED_IN, { ...member, userId: "user-1" });
  // The report of the sign-in has already logged the member in at mParticle, so this call leaves
  // that service out; otherwise it would be told twice.
  analytics.identify("user-1", member, { plugins: { mparticle: false } });
  await settle();

  // Google Analytics gets the event's name with no second argument. mParticle's own event comes
  // last, after its login has been answered.
  expect(told).toEqual([
    ["mParticle.login", identity],
    ["googleAnalytics.logEvent", "user_signed_in"],
    ["googleAnalytics.setUserId", "user-1"],
    ["mParticle.logEvent", "user_signed_in", "UserPreference", { marketplace: "au" }],
  ]);
});

// Of these codes only -1 is tried again, and it is given up after the third attempt.
test.each([
  { httpCode: -1, attempts: 3, message: "mParticle IDSync failed after 3 attempts" },
  { httpCode: 429, attempts: 1, message: expect.stringContaining("mParticle IDSync too frequent") },
  { httpCode: 400, attempts: 1, message: "mParticle IDSync failed, reason: no e-mail" },
  { httpCode: -3, attempts: 1, message: "mParticle IDSync failed, unknown error, reason: no e-mail" },
])(
  "identification that fails with $httpCode is tried $attempts times",
  async ({ httpCode, attempts, message }) => {
    // The failure is a resolved answer with an `error` in it, not a rejection. The mock takes the
    // place of the recording wrapper, so the attempts are counted on the mock itself.
    const identify = jest
      .spyOn(mParticle, "identify")
      .mockResolvedValue({ error: { httpCode, body: "no e-mail" } });
    analytics.identify("user-1", member);
    await settle();

    expect(identify).toHaveBeenCalledTimes(attempts);
    // However many attempts there were, one error is logged, with the reason in its text and no
    // data beside it.
    expect(log.filter(({ level }) => level === "error")).toMatchObject([{ message, data: undefined }]);
  },
);
