import { runInAction, when } from "mobx";
import { destroy, getEnv, getSnapshot } from "mobx-state-tree";
import type { OrderType } from "@/constants";
import { localStorage } from "@/services/localStorage";
import { type LogLine, watchLog } from "@/services/logger";
import { GooglePayEvents, payWithGooglePay } from "@/services/payments";
import type { Dayjs } from "@/time/dayjs";
import { catchUpWithClock } from "@/time/minuteNow";
import { wallClockAt } from "@/time/timeZones";
import type { Answer } from "../../../backend/steering";
import { aProductRecord } from "../../../testing/builders/menu";
import { aRestaurantRecord, openingHours } from "../../../testing/builders/restaurants";
import { openTestApp, type TestAppOptions } from "../../../testing/openTestApp";
import { openTestCheckout } from "../../../testing/openTestCheckout";
import { openTestOrder } from "../../../testing/openTestOrder";
import { initialState, RootStore } from "../RootStore";
import { DeliveryAddress } from "./DeliveryAddress";
import { DeliveryStore } from "./DeliveryStore";

const now = "2026-03-05T12:01+11:00";

const townHall = {
  street: "90 Swanston Street",
  suburb: "Melbourne",
  postcode: "3000",
  state: "VIC",
  longitude: 144.9666,
  latitude: -37.815,
};

async function openDelivery(options: TestAppOptions = {}) {
  const { server, stores } = await openTestApp({ now, ...options });
  await stores.RestaurantStore.loadRestaurants();
  return { server, stores, delivery: stores.DeliveryStore };
}

/** One restaurant's answer, `minutes` from now. */
function anEstimate({ minutes = 25, ...record }: { minutes?: number; [field: string]: unknown } = {}) {
  return {
    restaurantId: "112",
    time: new Date(Date.now() + minutes * 60_000).toISOString(),
    fee: { cents: 4_95, points: 49.5 },
    isDiscountActive: false,
    isDiscountApplied: false,
    ...record,
  };
}

const answerWith = (...deliveryEstimate: object[]): Answer => ({ data: { deliveryEstimate } });
const refusalWith = (code: string): Answer => ({ errors: [{ message: "No", extensions: { code } }] });

const anAddress = (number: number) => ({ ...townHall, street: `${number} Swanston Street` });

test("the fastest restaurant that delivers gets the order", async () => {
  const { server, stores, delivery } = await openDelivery();
  expect(delivery.formattedDeliveryCost).toBe("TBC");
  stores.RestaurantStore.addRestaurant(aRestaurantRecord({ id: "274", deliveryEnabled: false }));
  server.answerNext(
    "DeliveryEstimate",
    answerWith(
      anEstimate({ restaurantId: "274", minutes: 20 }),
      anEstimate({ restaurantId: "no longer there", minutes: 10 }),
      anEstimate({ restaurantId: "131", minutes: 46 }),
      anEstimate({ restaurantId: "112", minutes: 25, deliveryProvider: "UBER" }),
    ),
  );

  const asked = delivery.setDeliveryAddress({ ...townHall, unit: "3" });
  expect(delivery).toMatchObject({ loading: true, allowCheckout: false });
  await asked;
  expect(delivery).toMatchObject({
    deliverabilityStatus: "DELIVERABLE",
    allowCheckout: true,
    deliveryRestaurant: { id: "112" },
    deliveryProvider: "UBER",
    formattedDeliveryCost: "$4.95",
    formattedDeliveryTime: "25 minutes",
    deliveryAddress: { formattedAddress: "3/90 Swanston Street, Melbourne, VIC 3000" },
  });
});

test("who no longer takes deliveries today leaves them to the next, if there is one", async () => {
  // Carlton closes at 22:00, and its last delivery is half an hour earlier.
  const { server, stores, delivery } = await openDelivery({ now: "2026-03-05T21:40+11:00" });
  stores.RestaurantStore.addRestaurant(
    aRestaurantRecord({ id: "131", openingHours: openingHours("11:00", "23:30") }),
  );
  const carlton = anEstimate({ restaurantId: "112", minutes: 20 });
  server.answerNext(
    "DeliveryEstimate",
    answerWith(carlton, anEstimate({ restaurantId: "131", minutes: 28 })),
  );
  await delivery.setDeliveryAddress(townHall);
  expect(delivery.deliveryRestaurant?.id).toBe("131");

  server.answerNext("DeliveryEstimate", answerWith(carlton));
  await delivery.getDeliveryEstimate();
  expect(delivery.deliveryRestaurant?.id).toBe("112");
});

describe("when all who are named had stopped delivering as the restaurants were loaded", () => {
  async function openBarred() {
    const app = await openDelivery();
    for (const id of ["112", "274", "281"]) {
      app.stores.RestaurantStore.addRestaurant(aRestaurantRecord({ id, deliveryEnabled: false }));
    }
    await app.delivery.setDeliveryAddress(townHall);
    expect(app.delivery).toMatchObject({ deliveryRestaurant: undefined, refusal: "UNKNOWN" });
    return app;
  }

  test("one that delivers again gets the order", async () => {
    const { server, delivery } = await openBarred();
    jest.setSystemTime(Date.now() + 2 * 60_000);
    const restaurants = server.holdNext("getRestaurants");
    const asked = delivery.getDeliveryEstimate({ keepRefusal: true });
    await restaurants.asked;
    // The guest may still be reading it.
    expect(delivery.refusal).toBe("UNKNOWN");
    restaurants.release();
    await asked;
    expect(delivery.deliveryRestaurant?.id).toBe("274");
  });

  test("nobody waits on and on for the new list, which also counts when it comes late", async () => {
    const { server, delivery } = await openBarred();
    jest.useFakeTimers({
      now: Date.now() + 2 * 60_000,
      doNotFake: ["nextTick", "queueMicrotask", "setImmediate"],
    });
    const restaurants = server.holdNext("getRestaurants");
    const asked = delivery.setDeliveryAddress(anAddress(2));
    await restaurants.asked;
    expect(delivery).toMatchObject({ loading: true, refusal: undefined });
    jest.advanceTimersByTime(8_000);
    await asked;
    expect(delivery).toMatchObject({ loading: false, refusal: "UNKNOWN" });
    restaurants.release();
    await when(() => delivery.deliveryRestaurant?.id === "274");
  });

  test("nobody reads an hour later that they can't deliver, before that is asked anew", async () => {
    const { server, stores, delivery } = await openBarred();
    stores.OrderingContextStore.setOrderType("DELIVERY");
    jest.setSystemTime(Date.now() + 60 * 60_000);
    const answer = server.holdNext("DeliveryEstimate");
    delivery.refreshDeliveryEstimate();
    await answer.asked;
    expect(delivery.refusal).toBeUndefined();
    answer.release();
    await when(() => delivery.deliveryRestaurant?.id === "274");
  });
});

test("while all drivers are out, no other restaurant takes over a delivery from one that closes", async () => {
  const { server, stores, delivery } = await openDelivery({ now: "2026-03-05T21:20+11:00" });
  stores.RestaurantStore.addRestaurant(
    aRestaurantRecord({ id: "131", openingHours: openingHours("11:00", "23:30") }),
  );
  const estimates = [anEstimate({ minutes: 20 }), anEstimate({ restaurantId: "131", minutes: 28 })];
  server.answerNext("DeliveryEstimate", answerWith(...estimates));
  await delivery.setDeliveryAddress(townHall);
  stores.OrderingContextStore.setOrderType("DELIVERY");
  server.answerNext("DeliveryEstimate", refusalWith("INSUFFICIENT_COURIER_CAPACITY"));
  await delivery.getDeliveryEstimate();

  jest.setSystemTime(new Date("2026-03-05T21:40+11:00"));
  catchUpWithClock();
  expect(delivery).toMatchObject({ deliveryRestaurant: { id: "112" }, refusal: "COURIERS_UNAVAILABLE" });
});

const UNABLE = "Unable to get delivery estimate, please try again.";
test.each([
  { what: "An empty list", answer: answerWith(), status: "OUTSIDE_DELIVERY_AREA" },
  { what: "A far place", answer: refusalWith("OUTSIDE_DELIVERY_AREA"), status: "OUTSIDE_DELIVERY_AREA" },
  { what: "A late hour", answer: refusalWith("OUTSIDE_DELIVERY_HOURS"), status: "OUTSIDE_DELIVERY_HOURS" },
  {
    what: "A busy day",
    answer: refusalWith("INSUFFICIENT_COURIER_CAPACITY"),
    status: "COURIERS_UNAVAILABLE",
  },
  { what: "Any other refusal", answer: refusalWith("TEAPOT"), status: "UNKNOWN", error: UNABLE, logged: 1 },
  {
    what: "A known fault of the server",
    answer: { errors: [{ message: "An unhandled exception occurred" }] },
    status: "UNKNOWN",
    error: UNABLE,
  },
  {
    what: "A courier whom no order can be given to",
    answer: answerWith(anEstimate(), anEstimate({ deliveryProvider: "PIGEON" })),
    status: "UNKNOWN",
    error: UNABLE,
    logged: 1,
  },
])("$what reads as $status", async ({ answer, status, error = null, logged = 0 }) => {
  const { server, delivery } = await openDelivery();
  await delivery.setDeliveryAddress(townHall);
  const lines: LogLine[] = [];
  const stopWatching = watchLog((line) => line.level === "error" && lines.push(line));

  server.answerNext("DeliveryEstimate", answer);
  await delivery.setDeliveryAddress(anAddress(2));
  stopWatching();
  expect(delivery).toMatchObject({ deliverabilityStatus: status, error, loading: false, deliveryCost: null });
  expect(lines.map(({ message }) => message)).toEqual(Array(logged).fill("Error fetching delivery estimate"));
});

test("nobody is asked about an address without a postcode", async () => {
  const { server, delivery } = await openDelivery();
  await delivery.setDeliveryAddress(townHall);
  const answer = server.holdNext("DeliveryEstimate");
  const estimated = delivery.getDeliveryEstimate();
  await answer.asked;
  await delivery.setDeliveryAddress({ ...townHall, street: "Nowhere", postcode: "" });
  answer.release();
  await estimated;
  await delivery.getDeliveryEstimate();
  expect(delivery).toMatchObject({ deliverabilityStatus: "ADDRESS_MISSING_POSTCODE", deliveryCost: null });
  expect(delivery.previousSearches.map(({ street }) => street)).toEqual([townHall.street]);
  expect(await localStorage.getItem("/DeliveryStore/DeliveryAddress")).toMatchObject({ street: "Nowhere" });
  expect(server.received("DeliveryEstimate")).toHaveLength(2);
});

test("an address is copied, and its suburb filled in the copy alone", async () => {
  const { delivery } = await openDelivery();
  const saved = DeliveryAddress.create({ ...townHall, suburb: "" });
  await delivery.setDeliveryAddress(saved);
  delivery.setDeliveryUnit("3");
  expect(saved).toMatchObject({ suburb: "", unit: null });
  expect(delivery.deliveryAddress).toMatchObject({ suburb: "VIC", unit: "3" });
});

test("unit and notes stay with their building, however its address is written", async () => {
  const { delivery } = await openDelivery();
  await delivery.setDeliveryAddress(townHall);
  delivery.setDeliveryUnit("3");
  delivery.setDeliveryNotes("Ring twice");
  await delivery.setDeliveryAddress({ ...townHall, state: "Victoria", latitude: -37.81501 });
  expect(delivery).toMatchObject({ deliveryAddress: { unit: "3" }, deliveryNotes: "Ring twice" });

  await delivery.setDeliveryAddress(anAddress(2));
  expect(delivery).toMatchObject({ deliveryAddress: { unit: null }, deliveryNotes: undefined });
});

test("only the answer to the newest question counts, and whoever asked before waits for it", async () => {
  const { server, delivery } = await openDelivery();
  async function ask(number: number, restaurantId: string) {
    const answer = server.holdNext("DeliveryEstimate", answerWith(anEstimate({ restaurantId })));
    const ended = delivery.setDeliveryAddress(anAddress(number));
    await answer.asked;
    return { ended, release: answer.release };
  }
  const [slow, quick, newest] = [await ask(1, "274"), await ask(2, "131"), await ask(3, "112")];

  quick.release();
  newest.release();
  await quick.ended;
  expect(delivery).toMatchObject({ loading: false, deliveryRestaurant: { id: "112" } });
  slow.release();
  await slow.ended;
  expect(delivery).toMatchObject({ loading: false, deliveryRestaurant: { id: "112" } });
});

test("the last five addresses are known after the next start, each once", async () => {
  const { stores, delivery } = await openDelivery();
  for (const number of [1, 2, 3, 4, 5, 6]) await delivery.setDeliveryAddress(anAddress(number));
  await delivery.setDeliveryAddress({ ...anAddress(4), country: "Australia" });
  delivery.setDeliveryStreet("7 Swanston Street");
  stores.clearSessionData();

  const restarted = RootStore.create(initialState, getEnv(stores));
  await when(() => restarted.DeliveryStore.previousSearches.length > 0);
  const streets = restarted.DeliveryStore.previousSearches.map(({ street }) => street);
  destroy(restarted);
  expect(streets).toEqual([7, 4, 6, 5, 3].map((number) => anAddress(number).street));
});

describe("a member", () => {
  test("gets deliveries to their saved address, until they choose another", async () => {
    const { delivery } = await openDelivery({ member: "mia@example.com" });
    await when(() => delivery.allowCheckout);
    expect(delivery.deliveryAddress?.formattedAddress).toBe("5/12 City Road, Southbank, VIC 3006");
    expect(delivery.previousSearches).toHaveLength(0);

    await delivery.setDeliveryAddress(townHall);
    expect(delivery.deliveryAddress?.street).toBe(townHall.street);
  });

  test("who signs out leaves nothing behind, not even with an answer that was on its way", async () => {
    const { server, stores, delivery } = await openDelivery({ member: "mia@example.com" });
    await when(() => delivery.allowCheckout);
    delivery.setDeliveryNotes("The bell is broken");
    const answer = server.holdNext("DeliveryEstimate");
    const estimated = delivery.getDeliveryEstimate();
    await answer.asked;

    stores.clearSessionData();
    answer.release();
    await estimated;
    expect(getSnapshot(delivery)).toEqual(getSnapshot(DeliveryStore.create()));
    expect(delivery.deliveryEstimates).toHaveLength(0);
    expect(await localStorage.getItem("/DeliveryStore/DeliveryAddress")).toBeNull();
  });
});

describe("an order", () => {
  /** One line of a product, to be delivered to the town hall if the order type says so. */
  async function openOrder(orderType: OrderType, plu = "1000401") {
    const { addLine, changeSettings, server, stores } = await openTestOrder({ now, orderType });
    const { CartStore, DeliveryStore: delivery, RestaurantStore } = stores;
    await RestaurantStore.loadRestaurants();
    await delivery.setDeliveryAddress(townHall);
    await changeSettings({});
    const line = addLine(plu);
    await when(() => !delivery.loading);
    return {
      CartStore,
      delivery,
      estimates: () => server.received("deliveryEstimate"),
      line,
      server,
      stores,
    };
  }

  /** An answer moves the lines to another menu, and that may lead to the next question. */
  async function untilSettled({ CartStore, DeliveryStore }: RootStore) {
    const isSettled = () => !DeliveryStore.loading && CartStore.isInSyncWithMenu;
    do {
      await when(isSettled);
      await new Promise(setImmediate);
    } while (!isSettled());
  }

  test("is estimated again when it has changed", async () => {
    const { CartStore, delivery, estimates, line } = await openOrder("DELIVERY");
    CartStore.incrementOrderItem(line);
    runInAction(() => {
      CartStore.incrementOrderItem(line);
      CartStore.decrementOrderItem(line);
    });
    await when(() => !delivery.loading);
    const price = line.subtotalPrices.cents;
    expect(estimates()).toMatchObject([
      { radius: 5, orderTotal: 0, orderItems: [] },
      { radius: 5, orderTotal: price, orderItems: [{ quantity: 1 }] },
      { radius: 5, orderTotal: 2 * price, orderItems: [{ quantity: 2 }] },
    ]);
  });

  test.each([
    { prices: "the same prices", markup: 0, questions: 1 },
    { prices: "other prices", markup: 100, questions: 2 },
  ])("isn't asked for on and on while two restaurants with $prices take turns", async (row) => {
    const { CartStore, delivery, estimates, line, server, stores } = await openOrder("DELIVERY");
    const { MenuStore } = stores;
    const first = delivery.deliveryRestaurant!.id;
    const second = first === "112" ? "274" : "112";
    const otherMenu = { restaurantId: second, orderType: "DELIVERY" } as const;
    await MenuStore.loadMenu(otherMenu);
    const product = MenuStore.getMenu(otherMenu)!.getProductByPlu("1000401")!;
    const prices = { cents: line.product!.prices.cents + row.markup, points: 0 };
    product.update(aProductRecord({ id: product.id, prices }));
    for (const restaurantId of [second, first, second, first]) {
      server.answerNext("DeliveryEstimate", answerWith(anEstimate({ restaurantId })));
    }
    const before = estimates().length;

    CartStore.incrementOrderItem(line);
    await untilSettled(stores);
    expect(estimates()).toHaveLength(before + row.questions);
  });

  const stopIntervals = () =>
    jest.useFakeTimers({
      now: Date.now(),
      doNotFake: ["nextTick", "queueMicrotask", "setImmediate", "setTimeout", "clearTimeout"],
    });

  test("that nobody can deliver says why, and is asked about until somebody can", async () => {
    const { CartStore, delivery, line, server, stores } = await openOrder("DELIVERY");
    await when(() => CartStore.allowCheckout);
    stopIntervals();
    const getHeadings = () => stores.OrderStore.allErrors.map(({ heading }) => heading);

    server.answerNext("DeliveryEstimate", refusalWith("INSUFFICIENT_COURIER_CAPACITY"));
    CartStore.incrementOrderItem(line);
    await when(() => !delivery.loading);
    expect(getHeadings()).toEqual(["No drivers available"]);

    const answer = server.holdNext("DeliveryEstimate", refusalWith("OUTSIDE_DELIVERY_HOURS"));
    jest.advanceTimersByTime(15_000);
    await answer.asked;
    expect(getHeadings()).toEqual(["No drivers available"]);
    answer.release();
    await when(() => !delivery.loading);
    expect(getHeadings()).toEqual(["Outside delivery hours"]);

    jest.advanceTimersByTime(15_000);
    await when(() => CartStore.allowCheckout);
    expect(stores.OrderStore.formattedDeliveryCost).toBe("$4.95");
  });

  test.each([
    { orderType: "DELIVERY", plu: "1000401", code: "INTERNAL", error: "delivery-unknown" },
    { orderType: "CATERING_DELIVERY", plu: "1001601", code: "INTERNAL", error: "delivery-unknown" },
    {
      orderType: "DELIVERY",
      plu: "1000401",
      code: "INSUFFICIENT_COURIER_CAPACITY",
      error: "delivery-couriers-unavailable",
    },
  ] as const)(
    "for $orderType keeps its restaurant when the next answer is $code, but is neither paid nor left without a word",
    async ({ orderType, plu, code, error }) => {
      const { CartStore, delivery, line, server, stores } = await openOrder(orderType, plu);
      await when(() => CartStore.allowCheckout);
      stopIntervals();
      server.answerNext("deliveryEstimate", refusalWith(code));
      CartStore.incrementOrderItem(line);
      await when(() => !delivery.loading);
      expect(stores.OrderingContextStore.restaurantId).toBe("274");
      expect(stores.OrderingContextStore.isValid).toBe(true);
      expect(stores.OrderStore.allErrors).toMatchObject([{ id: error }]);
      expect(delivery.formattedDeliveryTime).toBeUndefined();
      expect(CartStore.allowCheckout).toBe(false);

      jest.advanceTimersByTime(15_000);
      await when(() => CartStore.allowCheckout);
    },
  );

  test("doesn't wait for an answer that is lost", async () => {
    const { CartStore, line, server } = await openOrder("DELIVERY");
    await when(() => CartStore.allowCheckout);
    stopIntervals();
    const lost = server.holdNext("DeliveryEstimate");
    CartStore.incrementOrderItem(line);
    await lost.asked;
    jest.advanceTimersByTime(30_000);
    await when(() => CartStore.allowCheckout);
  });

  test("doesn't wait on and on for a server that is silent, and says so", async () => {
    const { CartStore, delivery, line, server, stores } = await openOrder("DELIVERY");
    await when(() => CartStore.allowCheckout);
    jest.useFakeTimers({ now: Date.now(), doNotFake: ["nextTick", "queueMicrotask", "setImmediate"] });
    const question = server.holdNext("DeliveryEstimate");
    CartStore.incrementOrderItem(line);
    await question.asked;
    jest.advanceTimersByTime(20_000);
    await when(() => !delivery.loading);
    expect(stores.OrderStore.allErrors).toMatchObject([{ heading: "Unable to get estimate" }]);
  });

  test("doesn't wait for a restaurant that has closed when another one delivers", async () => {
    const { CartStore, delivery, line, server } = await openOrder("DELIVERY");
    await when(() => CartStore.allowCheckout);
    stopIntervals();
    server.answerNext("ValidateOrder", { errors: [{ message: "Closed" }] });
    CartStore.incrementOrderItem(line);
    await when(() => CartStore.error);

    server.answerNext("DeliveryEstimate", answerWith(anEstimate({ restaurantId: "131" })));
    jest.advanceTimersByTime(15_000);
    await when(() => !CartStore.error);
    expect(delivery.deliveryRestaurant?.id).toBe("131");
  });

  test.each([
    { what: "an estimate", minutes: 4, questions: 0 },
    { what: "an estimate", minutes: 6, questions: 1 },
    { what: "closing time", code: "OUTSIDE_DELIVERY_HOURS", minutes: 2, questions: 1 },
    { what: "all drivers were out", code: "INSUFFICIENT_COURIER_CAPACITY", minutes: 2, questions: 1 },
    { what: "an estimate of an order that is being paid", minutes: 6, questions: 0 },
  ])(
    "is asked about anew $minutes min after $what: $questions",
    async ({ what, code, minutes, questions }) => {
      const { delivery, estimates, server, stores } = await openOrder("DELIVERY");
      if (code) server.answerNext("DeliveryEstimate", refusalWith(code));
      await delivery.getDeliveryEstimate();
      const before = estimates().length;
      if (what.endsWith("paid")) stores.OrderStore.setWalletPrice("12.5");

      jest.setSystemTime(Date.now() + minutes * 60_000);
      delivery.refreshDeliveryEstimate();
      delivery.refreshDeliveryEstimate();
      // Nobody is still reading it.
      expect(delivery.refusal).toBeUndefined();
      await when(() => !delivery.loading);
      expect(estimates()).toHaveLength(before + questions);
    },
  );

  test("isn't estimated anew while only its check gets no answer", async () => {
    const { CartStore, delivery, line, server } = await openOrder("DELIVERY");
    await when(() => CartStore.allowCheckout);
    stopIntervals();
    for (const _ of [1, 2]) server.answerNext("ValidateOrder", { unreachable: true });
    CartStore.incrementOrderItem(line);
    await when(() => CartStore.hasNetworkError && !CartStore.loading && !delivery.loading);
    jest.setSystemTime(Date.now() + 5_000);
    delivery.refreshDeliveryEstimate();
    expect(delivery.loading).toBe(false);
  });

  test("is estimated when it turns into a delivery", async () => {
    const { estimates, stores } = await openOrder("PICK_UP");
    stores.OrderingContextStore.setOrderType("DELIVERY");
    await untilSettled(stores);
    expect(estimates().at(-1)).toMatchObject({ orderItems: [{ quantity: 1 }] });
  });

  test("costs what the guest sees, with an offer and a gift card beside the wallet", async () => {
    const { addLine, CartStore, changeSettings, mia, OrderStore, paymentStandIn, stores, submit } =
      await openTestCheckout();
    const { DeliveryStore, OfferStore } = stores;
    await DeliveryStore.setDeliveryAddress(townHall);
    await changeSettings({ orderType: "DELIVERY" });
    await OfferStore.loadOffers();
    CartStore.updateOffer(OfferStore.getOfferByHash("welcome")!);
    await CartStore.payment.setGiftCard("ARD1000002", "2222");
    CartStore.setSplitPaymentType("GOOGLE_PAY");
    CartStore.setSplitPaymentType("GIFT_CARD");
    addLine("1000701");
    await when(() => CartStore.loading);
    await when(() => CartStore.allowCreateOrder);

    const { formattedDeliveryCost, orderSummaryForGooglePay, payableTotal, subTotal } = OrderStore;
    expect(formattedDeliveryCost).toBe("$4.95");
    expect(payableTotal.cents).toBe(subTotal.cents + 4_95);
    expect(Number(orderSummaryForGooglePay.price)).toBe(payableTotal.dollarValue - 10);

    // The token is only good for the price that the wallet showed.
    const paid = new Promise<string>((resolve) => GooglePayEvents.listen("onGooglePaySuccess", resolve));
    payWithGooglePay(orderSummaryForGooglePay, ["VISA"]);
    paymentStandIn.press("Pay");
    CartStore.payment.setAlternativePaymentMethod({ type: "googlepay", token: await paid });
    expect(await submit()).toEqual({ submitted: true });
    expect(mia.orders[0]).toMatchObject({ orderTotal: payableTotal.dollarValue, deliveryFee: 4_95 });
  });

  test("that isn't delivered needs no estimate", async () => {
    const { estimates } = await openOrder("PICK_UP");
    expect(estimates()).toHaveLength(1);
  });

  test("for catering gets a quote at its price", async () => {
    const { CartStore, delivery, estimates, server } = await openOrder("CATERING_DELIVERY", "1001601");
    const { cents } = CartStore.subtotalPrices;
    expect(estimates().slice(-2)).toMatchObject([
      { radius: 6, orderTotal: 0, orderType: "CATERING_DELIVERY" },
      { radius: 6, orderTotal: cents, orderType: "CATERING_DELIVERY" },
    ]);
    expect(delivery.quoteId).toMatch(/^quote-/);

    server.answerNext("CateringDeliveryEstimate", {});
    server.answerNext("CateringDeliveryEstimate", refusalWith("TEAPOT"));
    await delivery.getDeliveryEstimate();
    expect(delivery).toMatchObject({
      deliverabilityStatus: "DELIVERABLE",
      quoteId: null,
      quoteExpiryDate: null,
    });
  });
});

test.each([
  { time: "12:01", slots: "12:30 to 21:30" },
  { time: "12:08", slots: "12:30 to 21:30" },
  { time: "12:09", slots: "12:45 to 21:30" },
  { time: "21:31", slots: "none" },
])("at $time, slots for a delivery in 22 minutes: $slots", async ({ time, slots }) => {
  // The restaurant closes at 22:00.
  const { server, delivery } = await openDelivery({ now: `2026-03-05T${time}+11:00` });
  server.answerNext("DeliveryEstimate", answerWith(anEstimate({ minutes: 22 })));
  await delivery.setDeliveryAddress(townHall);

  const format = (slot: Dayjs) => wallClockAt(slot, "Australia/Melbourne").format("HH:mm");
  const { from, to } = delivery.deliveryBoundaries ?? {};
  expect(from && to ? `${format(from)} to ${format(to)}` : "none").toBe(slots);
});

describe("an address on trial", () => {
  test("that is confirmed before its answer gets a restaurant and a fee of its own", async () => {
    const { server, delivery } = await openDelivery();
    await delivery.setDeliveryAddress(townHall);
    const onTrial = server.holdNext("DeliveryEstimate");
    delivery.startTrial().setDeliveryAddress(anAddress(2));
    await onTrial.asked;

    const fee = { cents: 9_00, points: 90 };
    server.answerNext("DeliveryEstimate", answerWith(anEstimate({ restaurantId: "131", fee })));
    delivery.confirmTrial();
    expect(delivery.allowCheckout).toBe(false);
    onTrial.release();
    await when(() => !delivery.loading);
    expect(delivery).toMatchObject({ deliveryRestaurant: { id: "131" }, formattedDeliveryCost: "$9.00" });
  });

  test("leaves the order alone until it is confirmed", async () => {
    const { server, delivery } = await openDelivery();
    await delivery.setDeliveryAddress(townHall);
    const before = getSnapshot(delivery);

    server.answerNext("DeliveryEstimate", answerWith());
    await delivery.startTrial().setDeliveryAddress(anAddress(1));
    expect(delivery.trial?.deliverabilityStatus).toBe("OUTSIDE_DELIVERY_AREA");
    expect(delivery).toMatchObject({ allowCheckout: true, deliveryRestaurant: { id: "274" } });
    delivery.dropTrial();
    expect(getSnapshot(delivery)).toEqual(before);

    server.answerNext("DeliveryEstimate", answerWith(anEstimate({ restaurantId: "131" })));
    const trial = delivery.startTrial();
    await trial.setDeliveryAddress(anAddress(2));
    trial.setDeliveryNotes("The bell is broken");
    delivery.confirmTrial();
    expect(delivery).toMatchObject({
      trial: undefined,
      deliveryAddress: anAddress(2),
      deliveryNotes: "The bell is broken",
      deliveryRestaurant: { id: "131" },
    });
  });
});
