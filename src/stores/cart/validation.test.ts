import { when } from "mobx";
import type { Answer } from "../../../backend/steering";
import { aCheckout, type CheckoutParts } from "../../../testing/builders/checkout";
import { openingHours } from "../../../testing/builders/restaurants";
import { openTestOrder } from "../../../testing/openTestOrder";

/** In Melbourne; the restaurants in the west have opened too. */
const afternoon = "2026-03-05T15:00:00+11:00";
const burger = "1000401";
const chips = "1000701";

/** Longer than the cart waits after a change. */
const pause = () => new Promise((resolve) => setTimeout(resolve, 600));

async function openOrder(options: Parameters<typeof openTestOrder>[0] = {}) {
  const order = await openTestOrder({ now: afternoon, ...options });
  await order.stores.RestaurantStore.loadRestaurants();
  const { CartStore } = order.stores;
  const getTexts = () => CartStore.errors.map(({ text }) => text);
  return { ...order, CartStore, getTexts };
}

describe("without asking the server", () => {
  const aPickUp = (schedule: "ASAP" | "SCHEDULED", time?: string) =>
    ({ fulfilment: { type: "PICK_UP", schedule, time } }) as const;
  const tooSoon = /by the requested time/;
  const tooLate = /complete this order today/;

  test.each<{ order: string; now: string; parts: CheckoutParts; problem: RegExp }>([
    {
      order: "a pick-up in ten minutes that takes twenty",
      now: afternoon,
      parts: aPickUp("SCHEDULED", "2026-03-05T15:10:00+11:00"),
      problem: tooSoon,
    },
    {
      order: "a pick-up that is only ready when the restaurant has closed",
      now: "2026-03-05T21:40:00+11:00",
      parts: aPickUp("ASAP"),
      problem: tooLate,
    },
    {
      order: "one that is only ready when it has closed after midnight",
      now: "2026-03-06T00:50:00+11:00",
      parts: { restaurant: { averageOrderTime: 15, openingHours: openingHours("11:00", "01:00") } },
      problem: tooLate,
    },
    {
      order: "an order below the offer's minimum",
      now: afternoon,
      parts: { offer: { minimumOrderSpend: 20_00 } },
      problem: /add a Main item/,
    },
  ])("$order is refused", async ({ now, parts, problem }) => {
    jest.useFakeTimers({ now: new Date(now), doNotFake: ["queueMicrotask"] });
    const { CartStore } = aCheckout({ restaurant: { averageOrderTime: 20 }, ...parts });
    expect(await CartStore.validateOrder()).toEqual({ loading: false, error: true });
    expect(CartStore.errors.map(({ text }) => text)).toEqual([expect.stringMatching(problem)]);
    jest.useRealTimers();
  });

  test("a restaurant that never closes takes a pick-up just before midnight", () => {
    jest.useFakeTimers({ now: new Date("2026-03-05T23:50:00+11:00") });
    const restaurant = { averageOrderTime: 20, openingHours: openingHours("00:00", "00:00") };
    const { CartStore } = aCheckout({ restaurant });
    CartStore.validateOrder();
    expect(CartStore).toMatchObject({ error: false, loading: true });
    jest.useRealTimers();
  });

  const lager = "1001201";
  const largeLager = "1001205";
  const largeCola = "1001102";
  const mayonnaise = "1000721";
  const northbridge = "201";
  const southbank = "274";
  test.each([
    { order: "a lager in Western Australia", plus: [lager], restaurantId: northbridge, error: true },
    { order: "one with mayonnaise there", plus: [lager, mayonnaise], restaurantId: northbridge, error: true },
    { order: "one with a burger there", plus: [lager, burger], restaurantId: northbridge, error: false },
    {
      order: "one with a large cola there",
      plus: [lager, largeCola],
      restaurantId: northbridge,
      error: true,
    },
    { order: "a large lager there", plus: [largeLager], restaurantId: northbridge, error: true },
    { order: "a lager elsewhere", plus: [lager], restaurantId: southbank, error: false },
    {
      order: "a lager there, where every dish counts as food",
      plus: [lager],
      restaurantId: northbridge,
      error: true,
      flags: { "alcohol-with-food-wa": { excludedCategories: ["drinks"], excludedPLUs: null as never } },
    },
  ])("$order is refused: $error", async ({ plus, restaurantId, error, flags }) => {
    // Western Australia takes no alcohol out of a restaurant.
    const { addLine, CartStore, getTexts } = await openOrder({ restaurantId, orderType: "DINE_IN", flags });
    for (const plu of plus) addLine(plu);
    expect(await CartStore.validateOrder()).toMatchObject({ error });
    expect(getTexts()).toEqual(error ? [expect.stringMatching("requires a food purchase")] : []);
  });
});

describe("what the server finds wrong", () => {
  const friendlyName = "friendlyName";
  const aboutProduct = (productId: string) => ({
    message: "Sold out",
    extensions: { productId, path: "/orderItems", template: `No more \${${friendlyName}}` },
  });

  test.each<{ errors: Answer["errors"]; texts: string[] }>([
    { errors: [aboutProduct(burger)], texts: ["No more Classic Burger"] },
    { errors: [aboutProduct("401")], texts: ["No more A product or option"] },
    {
      errors: [aboutProduct(`PICK_UP-274-${burger}-basting-2000002`)],
      texts: ["No more Hot (in Classic Burger)"],
    },
    {
      errors: [
        { message: "Closed" },
        { message: "Refused", extensions: { errors: [{ message: "Too late" }, { message: "Too little" }] } },
      ],
      texts: ["Closed", "Too late", "Too little"],
    },
    { errors: [{ message: "Refused", extensions: { errors: [] } }], texts: ["Refused"] },
    {
      errors: [{ message: "" }],
      texts: ["Something went wrong validating your order. Please try again."],
    },
    { errors: [{ message: "Request failed with status code 504" }], texts: [] },
    { errors: [{ message: "Request failed with status code 502" }], texts: [] },
  ])("reads as $texts", async ({ errors, texts }) => {
    const { addLine, CartStore, getTexts, server } = await openOrder();
    addLine(burger, {
      choices: { Basting: [{ option: `PICK_UP-274-${burger}-basting-2000002` }] },
    });
    // Without an answer it is asked once more.
    const attempts = texts.length === 0 ? 2 : 1;
    for (let attempt = 0; attempt < attempts; attempt++) server.answerNext("ValidateOrder", { errors });
    await when(() => CartStore.error);
    expect(getTexts()).toEqual(texts);
    expect(CartStore.hasNetworkError).toBe(texts.length === 0);

    expect(await CartStore.validateOrder()).toEqual({ loading: false, error: false });
    expect(getTexts()).toEqual([]);
  });
});

describe("a dish that has sold out since the menu came", () => {
  const baconBurger = "1000402";
  const hot = "2000002";
  const side = { product: `DINE_IN-274-${chips}` };

  /** Mia has a hot burger, and each of her group's guests a dish with chips. */
  async function openTable(guests: Record<string, string>) {
    const order = await openOrder({ orderType: "DINE_IN", member: "mia@example.com" });
    const { addLine, changeSettings, CartStore, server, stores } = order;
    await changeSettings({ tableNumber: "7" });
    if (Object.keys(guests).length > 0) await stores.GroupOrderStore.createGroup({ name: "Book club" });
    addLine(burger, { choices: { Basting: [{ option: `DINE_IN-274-${burger}-basting-${hot}` }] } });
    for (const [name, plu] of Object.entries(guests)) {
      CartStore.addSubCart({ id: name, name, orderItems: [{ product: `DINE_IN-274-${plu}` }, side] });
    }
    const { soldOut } = server.world.restaurants.find(({ id }) => id === "274")!;
    const readNotice = () => stores.AlertsStore.current?.body.split("\r\n").slice(2);
    return { ...order, readNotice, soldOut };
  }

  test.each<{ of: string; guests: Record<string, string>; plu: string; notice: string[]; left: number }>([
    { of: "somebody alone", guests: {}, plu: burger, notice: ["Classic Burger"], left: 0 },
    {
      of: "several guests",
      guests: { Ava: baconBurger, Bo: chips, Cleo: baconBurger },
      plu: baconBurger,
      notice: ["Bacon + Cheese Burger (Ava)", "Bacon + Cheese Burger (Cleo)"],
      left: 5,
    },
    {
      of: "a host, for its basting",
      guests: { Ava: burger },
      plu: hot,
      notice: ["Classic Burger: Hot"],
      left: 2,
    },
  ])("leaves the order by itself, and is named: $of", async ({ guests, left, notice, plu }) => {
    const { CartStore, getTexts, readNotice, soldOut } = await openTable(guests);
    soldOut.push(plu);
    expect(await CartStore.checkForCheckout()).toBe(true);
    expect(readNotice()).toEqual(notice);
    expect(getTexts()).toEqual([]);
    expect(CartStore.itemCount).toBe(left);
  });

  test("stays where only its basting has, for whoever can choose another", async () => {
    const { CartStore, getTexts, soldOut } = await openTable({});
    soldOut.push(hot);
    await CartStore.validateOrder();
    expect(getTexts()).toEqual(["Hot (in Classic Burger) is sold out. Please take it out of your order."]);
    expect(CartStore.itemCount).toBe(1);
  });

  test("goes right after another, and both are in the same notice", async () => {
    const { CartStore, readNotice, soldOut } = await openTable({ Ava: baconBurger, Bo: chips });
    soldOut.push(baconBurger);
    await CartStore.checkForCheckout();
    soldOut.push(chips);
    await CartStore.checkForCheckout();
    const others = ["Ava", "Bo", "Bo"].map((name) => `Regular Chips (${name})`);
    expect(readNotice()).toEqual(["Bacon + Cheese Burger (Ava)", ...others]);
    expect(CartStore.itemCount).toBe(1);
  });

  test("stays while no newer menu comes, and the refusal names its guests", async () => {
    const { CartStore, getTexts, readNotice, server, soldOut } = await openTable({
      Ava: baconBurger,
      Bo: baconBurger,
    });
    soldOut.push(baconBurger);
    server.answerNext("getMenu", { data: { menu: { notModified: true } } });
    expect(await CartStore.validateOrder()).toMatchObject({ error: true });
    const text = "Bacon + Cheese Burger (Ava, Bo) is sold out. Please take it out of your order.";
    expect(getTexts()).toEqual([text, text]);
    expect(CartStore.itemCount).toBe(5);

    // It isn't loaded anew at each try.
    await CartStore.validateOrder();
    expect(CartStore.itemCount).toBe(5);
    jest.setSystemTime(Date.now() + 60_000);
    await CartStore.checkForCheckout();
    expect(readNotice()).toEqual(["Bacon + Cheese Burger (Ava)", "Bacon + Cheese Burger (Bo)"]);
  });

  test("goes with the next try where the newer menu gets lost", async () => {
    const { CartStore, server, soldOut } = await openTable({ Ava: baconBurger });
    soldOut.push(baconBurger);
    jest.setSystemTime(Date.now() + 60_000);
    // Each load asks twice.
    for (const _ of [1, 2]) server.answerNext("getMenu", { unreachable: true });
    expect(await CartStore.validateOrder()).toMatchObject({ error: true });
    expect(await CartStore.checkForCheckout()).toBe(true);
    expect(CartStore.itemCount).toBe(2);
  });
});

describe("an offer that takes nothing off", () => {
  const meal = "1000251";
  test.each([
    {
      order: "a meal that comes with the free chips",
      prize: { discountType: "PERCENTAGE_OFF_PRODUCT", discountAmount: 100 },
      plu: meal,
      choices: { "Pick a side": [{ option: `PICK_UP-274-${meal}-side-${chips}` }] },
      text: "“Free Regular Chips” takes nothing off this order. It's for Regular Chips, ordered separately. Please change your order or remove the offer.",
    },
    {
      order: "chips that cost less than with the offer",
      prize: { discountType: "PRICE_OVERRIDE", discountAmount: 9 },
      plu: chips,
      text: "“Free Regular Chips” takes nothing off this order. Please change your order or remove the offer.",
    },
  ])("isn't used up by $order", async ({ choices, plu, prize, text }) => {
    const { addLine, CartStore, getTexts, server, stores } = await openOrder({ member: "mia@example.com" });
    const [welcome] = server.world.offers;
    Object.assign(welcome!, { name: "Free Regular Chips", plus: [chips], minimumOrderSpend: 0, ...prize });
    await stores.OfferStore.loadOffers();
    addLine(plu, { choices });
    CartStore.updateOffer(stores.OfferStore.getOfferByHash("welcome")!);

    expect(await CartStore.validateOrder()).toMatchObject({ error: true });
    expect(getTexts()).toEqual([text]);
    CartStore.removeOffer();
    await when(() => CartStore.allowCheckout);
  });
});

describe("by itself, the cart", () => {
  test("checks changes that come soon after each other together, and new surcharges not at all", async () => {
    const { addLine, CartStore, server } = await openOrder({ restaurantId: "145" });
    addLine(burger);
    addLine(chips);
    CartStore.updateNotes("No salt");
    await when(() => CartStore.surcharges.length > 0);
    await pause();
    expect(server.received("CalculateSurcharges")).toHaveLength(1);
    // Without the surcharges, and then with them.
    expect(server.received("ValidateOrder")).toHaveLength(2);
  });

  test("asks nothing while the guest keeps pressing, nor of what was found good a moment ago", async () => {
    const { addLine, CartStore, server } = await openOrder();
    const line = addLine(chips);
    for (let step = 0; step < 4; step += 1) {
      CartStore.incrementOrderItem(line);
      await new Promise((resolve) => setTimeout(resolve, 200));
    }
    expect(server.received("ValidateOrder")).toHaveLength(0);

    await when(() => CartStore.lastChecked > 0 && !CartStore.loading);
    CartStore.updateNotes("No salt");
    CartStore.updateNotes("");
    CartStore.setSplitPaymentType("PAYPAL");
    expect(await CartStore.validateOrder()).toEqual({ loading: false, error: false });
    expect(server.received("ValidateOrder")).toHaveLength(1);

    jest.setSystemTime(Date.now() + 30_000);
    await CartStore.validateOrder();
    expect(server.received("ValidateOrder")).toHaveLength(2);
  });

  test("asks for a member anew what was found good before they signed in", async () => {
    const { addLine, CartStore, changeSettings, server, stores } = await openOrder({
      member: "mia@example.com",
    });
    stores.loseSession();
    await changeSettings({ orderType: "PICK_UP", restaurantId: "274" });
    addLine(chips);
    const verdict = server.holdNext("ValidateOrder");
    const checked = CartStore.validateOrder();
    await verdict.asked;
    await stores.MemberStore.loadProfile();
    verdict.release();
    await checked;
    await CartStore.validateOrder();
    expect(server.received("ValidateOrder")).toHaveLength(2);
  });

  test("hides no refusal behind an earlier verdict", async () => {
    const { addLine, CartStore, getTexts, server } = await openOrder();
    const line = addLine(chips);
    await CartStore.validateOrder();
    const closed = { errors: [{ message: "We take no more orders today" }] };
    server.answerNext("ValidateOrder", closed);
    CartStore.incrementOrderItem(line);
    await CartStore.validateOrder();
    server.answerNext("ValidateOrder", closed);
    CartStore.decrementOrderItem(line);
    await CartStore.validateOrder();
    expect(getTexts()).toEqual(["We take no more orders today"]);
  });

  test("takes a silence of half a minute for a broken connection, and whoever waits goes on", async () => {
    const { addLine, CartStore, server } = await openOrder();
    addLine(chips);
    jest.useFakeTimers({ now: Date.now(), doNotFake: ["nextTick", "queueMicrotask", "setImmediate"] });
    const surcharges = server.holdNext("CalculateSurcharges");
    const isSound = CartStore.checkForCheckout();
    await surcharges.asked;
    jest.advanceTimersByTime(30_000);
    expect(await isSound).toBe(false);
    expect(CartStore).toMatchObject({ hasNetworkError: true, loading: false });
    jest.useRealTimers();
  });

  test.each([
    { menu: "is there", isHeld: true },
    { menu: "is on its way", isHeld: false },
  ])("is judged at the checkout by whoever delivers by then, whose menu $menu", async ({ isHeld }) => {
    const { addLine, CartStore, server, stores } = await openOrder();
    addLine(burger);
    if (isHeld) await stores.MenuStore.loadMenu({ restaurantId: "112", orderType: "PICK_UP" }, true);
    const verdict = server.holdNext("ValidateOrder");
    const isSound = CartStore.checkForCheckout();
    await verdict.asked;
    // The surcharges have come as well by then.
    await pause();
    stores.OrderingContextStore.updateSettings({ restaurantId: "112" });
    verdict.release();
    expect(await isSound).toBe(true);
    expect(server.received("ValidateOrder").at(-1)).toMatchObject({ input: { restaurantId: "112" } });
  });

  test("lets the checkout wait for a check that has come before its own", async () => {
    const { addLine, CartStore, server } = await openOrder();
    const line = addLine(chips);
    const verdict = server.holdNext("ValidateOrder");
    CartStore.validateOrder();
    await verdict.asked;
    // The surcharges have come as well by then.
    await pause();
    CartStore.incrementOrderItem(line);
    CartStore.validateOrderIfOrderItems();
    const isSound = CartStore.checkForCheckout();
    for (const _ of [1, 2]) server.answerNext("ValidateOrder", { errors: [{ message: "No more chips" }] });
    verdict.release();
    expect(await isSound).toBe(false);
  });

  test("checks a refused order once for each checkout, also where the cart was opened anew meanwhile", async () => {
    const { addLine, CartStore, server } = await openOrder();
    for (let answer = 0; answer < 10; answer += 1) {
      server.answerNext("ValidateOrder", { errors: [{ message: "No more chips" }] });
    }
    addLine(chips);
    const checkouts = [CartStore.checkForCheckout(), CartStore.checkForCheckout()];
    expect(await Promise.all(checkouts)).toEqual([false, false]);
    expect(server.received("ValidateOrder")).toHaveLength(2);
  });

  test("checks again what changed during a check", async () => {
    const { addLine, CartStore, getTexts, server } = await openOrder();
    const soldOut = addLine(chips);
    const verdict = server.holdNext("ValidateOrder", { errors: [{ message: "No more chips" }] });
    const checked = CartStore.validateOrder();
    await verdict.asked;
    // The surcharges have come as well by then.
    await pause();
    CartStore.removeOrderItem(soldOut);
    addLine(burger);
    await pause();
    verdict.release();
    await checked;
    expect(getTexts()).toEqual(["No more chips"]);
    await when(() => !CartStore.error);
    expect(getTexts()).toEqual([]);
    expect(server.received("ValidateOrder")).toHaveLength(2);
  });

  test("asks for the surcharges anew where a price changed during a check", async () => {
    const { addLine, CartStore, server } = await openOrder({ restaurantId: "145" });
    const line = addLine(burger);
    const surcharges = server.holdNext("CalculateSurcharges");
    const checked = CartStore.validateOrder();
    await surcharges.asked;
    CartStore.incrementOrderItem(line);
    surcharges.release();
    await checked;
    await CartStore.validateOrder();
    // 15% of $25.90
    expect(CartStore.surchargePrices.cents).toBe(3_89);
  });

  const signInPage: Answer = { body: "<html>Sign in</html>" };
  test.each<{ failure: string; answers: Answer[]; isAskedAgain: boolean }>([
    // Each attempt asks twice.
    { failure: "a Wi-Fi's sign-in page", answers: [signInPage, signInPage], isAskedAgain: true },
    { failure: "a closed restaurant", answers: [{ errors: [{ message: "Closed" }] }], isAskedAgain: true },
    {
      failure: "a line that has to go",
      answers: [{ errors: [{ message: "No more chips", extensions: { path: "/orderItems" } }] }],
      isAskedAgain: false,
    },
    {
      failure: "a dish that the menu still sells",
      answers: [{ errors: [{ message: "No more", extensions: { path: "/orderItems", productId: chips } }] }],
      isAskedAgain: true,
    },
  ])("asks again after $failure: $isAskedAgain", async ({ answers, isAskedAgain }) => {
    const { addLine, CartStore, server } = await openOrder();
    jest.useFakeTimers({
      now: Date.now(),
      doNotFake: ["nextTick", "queueMicrotask", "setImmediate", "setTimeout", "clearTimeout"],
    });
    for (const answer of answers) server.answerNext("ValidateOrder", answer);
    addLine(chips);
    await when(() => CartStore.error);

    jest.advanceTimersByTime(15_000);
    await new Promise(setImmediate);
    await when(() => !CartStore.loading);
    expect(CartStore).toMatchObject({ allowCheckout: isAskedAgain, error: !isAskedAgain });
  });

  test("finds nothing wrong with an empty cart", async () => {
    const { addLine, CartStore, getTexts, server } = await openOrder();
    server.answerNext("ValidateOrder", { errors: [{ message: "No more chips" }] });
    const soldOut = addLine(chips);
    await when(() => CartStore.error);
    CartStore.removeOrderItem(soldOut);
    await when(() => !CartStore.error);
    expect(getTexts()).toEqual([]);
  });

  test("takes nothing into a new one that was found in the old", async () => {
    const { addLine, CartStore, server, stores } = await openOrder({ restaurantId: "145" });
    addLine(burger);
    const surcharges = server.holdNext("CalculateSurcharges");
    const checked = CartStore.validateOrder();
    await surcharges.asked;
    CartStore.clear();
    surcharges.release();
    expect(await checked).toEqual({ loading: false, error: false });
    await stores.RestaurantStore.loadRestaurants();
    expect(CartStore.surcharges).toHaveLength(0);
  });
});
