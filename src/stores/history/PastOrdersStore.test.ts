/*
 * Runs the orders store inside a whole test app and checks what it shows after its loads, tracking
 * messages and failures. Answers are queued on the test server, or held back, before the store is
 * told to load, since a load takes whatever is prepared at that moment. Where timing matters, a
 * test waits until the held request has been asked, does what should overtake it, and only then
 * releases the answer. Many tests share a signed-in member and a fixed clock, so the instants in
 * the tables are to be read against that clock.
 */
import { when } from "mobx";
import { anActiveOrderRecord, anOrderedItem, aPastOrderRecord } from "../../../testing/builders/history";
import { aMenuRecord, aProductRecord } from "../../../testing/builders/menu";
import { openTestApp } from "../../../testing/openTestApp";
import { Auth } from "../../services/auth";
import type { ActiveOrderRecord } from "./ActiveOrder";
import type { PastOrderRecord } from "./PastOrder";

/**
 * Ages and limits below are worked out from this instant: moving it means moving the dates in the
 * tables too.
 */
const mia = { member: "mia@example.com", now: "2024-03-05T02:00:00Z" } as const;
const failure = "Error fetching past order data";

type Listed = { activeOrders?: Partial<ActiveOrderRecord>[]; orders?: Partial<PastOrderRecord>[] };

/** The store of a member for whom the server lists these orders. */
async function openHistory(listed: Listed = {}) {
  const { server, stores } = await openTestApp(mia);
  const { PastOrdersStore } = stores;
  // Prepares one answer. A test calls it again before each later load that should find other
  // orders.
  const list = ({ activeOrders = [], orders = [] }: Listed) =>
    server.answerNext("activeOrders", {
      data: { activeOrders: activeOrders.map(anActiveOrderRecord), orders: orders.map(aPastOrderRecord) },
    });
  // Has to come before the load, which would otherwise get the server's own orders.
  list(listed);
  await PastOrdersStore.loadOrders();
  return { list, server, stores, PastOrdersStore };
}

/**
 * Keeps the sequence, so comparing ids also checks how the orders are sorted.
 */
const idsOf = (orders: readonly { id: string }[]) => orders.map(({ id }) => id);

test("the server's own orders load, and a failed reload keeps them", async () => {
  const { server, stores } = await openTestApp(mia);
  const { PastOrdersStore } = stores;
  // True before anything was asked for, so an empty list at the start can't be taken for an empty
  // history.
  expect(PastOrdersStore.loading).toBe(true);

  const { data, error } = await PastOrdersStore.loadOrders();
  const ids = idsOf(server.world.members[0]!.orders);
  // Without this, two empty lists would be equal and the next check would prove nothing.
  expect(ids).not.toHaveLength(0);
  expect(idsOf(data?.orders ?? [])).toEqual(ids);
  expect({ error, loading: PastOrdersStore.loading }).toEqual({ error: null, loading: false });
  expect(server.received("activeOrders")).toEqual([{ email: mia.member }]);

  // The failure is told in the result and in the store, while the orders of the load before stay.
  server.answerNext("activeOrders", { errors: [{ message: "Down" }] });
  expect(await PastOrdersStore.loadOrders()).toEqual({ data: null, error: failure });
  expect(PastOrdersStore).toMatchObject({ error: failure, loading: false });
  expect(idsOf(PastOrdersStore.orders)).toEqual(ids);
});

// A delivered order stays tracked for a while: updated at 01:49:01 it is 10 minutes 59 seconds old
// and still counts, at a full 11 minutes it doesn't. Without a time of its last update it stays
// tracked.
test.each([
  { order: { status: "PICKED_UP" }, isTracked: true },
  { order: { orderType: "CATERING_DELIVERY" }, isTracked: true },
  { order: { status: "DROPPED_OFF", lastUpdatedTime: "2024-03-05T01:49:01Z" }, isTracked: true },
  { order: { status: "DROPPED_OFF", lastUpdatedTime: "2024-03-05T01:49:00Z" }, isTracked: false },
  { order: { status: "DROPPED_OFF", lastUpdatedTime: null }, isTracked: true },
] as const)("tracked at 02:00, $order: $isTracked", async ({ order, isTracked }) => {
  const { PastOrdersStore } = await openHistory({ activeOrders: [order], orders: [{}] });
  expect(idsOf(PastOrdersStore.activeOrders)).toEqual(isTracked ? ["active-1"] : []);
  // An order that is no longer tracked isn't lost: it moves to the history, here behind the past
  // order.
  expect(idsOf(PastOrdersStore.orders)).toEqual(isTracked ? ["past-1"] : ["past-1", "active-1"]);
  expect(PastOrdersStore.activeOrderCount).toBe(isTracked ? 1 : 0);
});

// A catering delivery is announced only around its time. Ten minutes ahead it shows; ten minutes
// late, or a day and ten minutes ahead, it doesn't.
test.each([
  { order: {}, isShown: true },
  { order: { orderType: "CATERING_DELIVERY", pickupTime: "2024-03-05T02:10:00Z" }, isShown: true },
  {
    order: { orderType: "CATERING_DELIVERY", estimatedDeliveryTime: "2024-03-05T01:50:00Z" },
    isShown: false,
  },
  {
    order: { orderType: "CATERING_DELIVERY", estimatedDeliveryTime: "2024-03-06T02:10:00Z" },
    isShown: false,
  },
] as const)("the banner at 02:00 tells of $order: $isShown", async ({ order, isShown }) => {
  const { PastOrdersStore } = await openHistory({ activeOrders: [order] });
  expect(PastOrdersStore.deliveryBannerActive).toBe(isShown);
});

test("a pick-up in progress comes first, and what is listed twice is kept once", async () => {
  const { PastOrdersStore } = await openHistory({
    activeOrders: [{ id: "delivery" }, { id: "pickUp", orderType: "PICK_UP" }],
    orders: [{}, { id: "delivery" }, { id: "pickUp" }],
  });
  // The pick-up is taken from the active orders and leads the history, while the delivery stays
  // among the tracked ones. Neither shows up a second time for being in both lists.
  expect(idsOf(PastOrdersStore.orders)).toEqual(["pickUp", "past-1"]);
  expect(idsOf(PastOrdersStore.activeOrders)).toEqual(["delivery"]);
  // Three different orders are loaded, so leaving out one of them gives two, whichever list it is
  // in.
  expect(PastOrdersStore.loadedOrderCountExcluding("pickUp")).toBe(2);
  expect(PastOrdersStore.loadedOrderCountExcluding("delivery")).toBe(2);
  expect(PastOrdersStore.loadedOrderCountExcluding()).toBe(3);
});

test("the order on screen follows the tracking messages until a load no longer lists it", async () => {
  const { list, PastOrdersStore } = await openHistory({ activeOrders: [{}, { id: "other" }] });
  // No order is on screen yet, so this message has nothing to change: the status is still CREATED
  // after the order is chosen.
  PastOrdersStore.setCurrentActiveOrderStatus("PICKED_UP");
  PastOrdersStore.setCurrentActiveOrder("active-1");
  expect(PastOrdersStore.currentActiveOrder?.status).toBe("CREATED");

  PastOrdersStore.setCurrentActiveOrderStatus("PICKED_UP");
  PastOrdersStore.setCurrentActiveOrderDriverDetails("Sam", "0491570110");
  // A message without a status is refused, and the checks below show that PICKED_UP survives it.
  expect(() => PastOrdersStore.setCurrentActiveOrderStatus(undefined)).toThrow();
  const { currentActiveOrder } = PastOrdersStore;
  expect(currentActiveOrder).toMatchObject({
    status: "PICKED_UP",
    driverName: "Sam",
    driverPhone: "0491570110",
  });
  // The list shows the same change as the order on screen, and the other order isn't touched.
  expect(PastOrdersStore.activeOrders.map(({ status }) => status)).toEqual(["PICKED_UP", "CREATED"]);

  list({ activeOrders: [{ id: "other" }] });
  await PastOrdersStore.loadOrders();
  expect(PastOrdersStore.currentActiveOrder).toBeUndefined();
});

test("an older list doesn't take away the order that was just placed", async () => {
  const { list, server, PastOrdersStore } = await openHistory();
  const older = server.holdNext("getOrders");
  const olderLoad = PastOrdersStore.loadOrders();
  // Makes sure that the older request is out before the newer one starts; otherwise nothing would
  // be overtaken.
  await older.asked;

  list({ activeOrders: [{ id: "placed" }] });
  await PastOrdersStore.loadOrders();
  older.release();
  // The overtaken load hands its caller the newer orders too, not the answer that it got itself.
  expect(idsOf((await olderLoad).data?.activeOrders ?? [])).toEqual(["placed"]);
  expect(idsOf(PastOrdersStore.activeOrders)).toEqual(["placed"]);
});

test("a tracking message outlasts the load that was under way", async () => {
  const { server, PastOrdersStore } = await openHistory({ activeOrders: [{}] });
  PastOrdersStore.setCurrentActiveOrder("active-1");
  // This answer still has the status from before the message. If it simply replaced the order,
  // PICKED_UP would fall back to CREATED.
  const answer = server.holdNext("getOrders", {
    data: { activeOrders: [anActiveOrderRecord()], orders: [] },
  });
  const load = PastOrdersStore.loadOrders();
  await answer.asked;

  PastOrdersStore.setCurrentActiveOrderStatus("PICKED_UP");
  answer.release();
  await load;
  expect(PastOrdersStore.currentActiveOrder?.status).toBe("PICKED_UP");
});

// February has 29 days in 2024, so from the 26th at 02:00 to the clock's 5 March at 02:00 it is
// exactly eight days. An hour later on the 26th makes seven days and 23 hours.
test("help is there for an order of seven days and 23 hours, but not of eight days", async () => {
  const { PastOrdersStore } = await openHistory({
    orders: [
      { id: "younger", date: "2024-02-26T03:00:00Z" },
      { id: "older", date: "2024-02-26T02:00:00Z" },
    ],
  });
  expect(idsOf(PastOrdersStore.recentOrders)).toEqual(["younger"]);
});

test("an order's options load with it, and on another menu once it is to be ordered again", async () => {
  const { list, server, stores, PastOrdersStore } = await openHistory();
  const product = aProductRecord({ id: "PICK_UP-274-1000402", isDetailedProduct: false });
  // Lets the app's own menu load end first, so that it can't replace the menu put in below.
  await when(() => !stores.MenuStore.loading);
  // The product comes without its details, so each call brings back a menu on which the order
  // lacks its options.
  const showMenu = () => stores.MenuStore.restoreMenuFromSnapshot(aMenuRecord({ products: [product] }));
  showMenu();
  const choices = [
    { uuid: "1", plu: "1000701", name: "Chips", price: 4.95, quantity: 1, isRefundable: true },
  ];
  list({ orders: [{ orderItems: [anOrderedItem({ choices })] }] });

  await PastOrdersStore.loadOrders();
  // Loading the orders has already asked for the product's details, without a call to
  // `loadOptions`.
  expect(server.received("getProduct")).toHaveLength(1);
  const [order] = PastOrdersStore.orders;
  const withOptions = [{ price: "$20.40", productChoices: [{ plu: "1000701" }] }];
  expect(order?.formattedOrderItems).toMatchObject(withOptions);

  showMenu();
  // Reading `lacksOptions` only tells that something is missing. The request count stays at one
  // until `loadOptions` is called.
  expect(order?.lacksOptions).toBe(true);
  expect(server.received("getProduct")).toHaveLength(1);
  server.answerNext("getProduct", { errors: [{ message: "Down" }] });
  // Resolves although the request fails, so the caller learns the outcome from `lacksOptions`
  // alone. The next call asks again and succeeds.
  await order?.loadOptions();
  expect(order?.lacksOptions).toBe(true);

  await order?.loadOptions();
  expect(order?.lacksOptions).toBe(false);
  expect(order?.formattedOrderItems).toMatchObject(withOptions);
});

test("a party ordered as a guest becomes the member's with its token, and can be called off", async () => {
  const { server, stores } = await openTestApp(mia);
  const { PastOrdersStore } = stores;
  const [template] = server.world.members[0]!.orders;
  // The order is kept under its token, and the link works only with that token: the order's id
  // isn't enough.
  server.world.guestOrders.set("proof", {
    ...template!,
    id: "party",
    orderType: "CATERING",
    pickupTime: "2024-03-08T02:00:00Z",
  });
  const link = (guestOrderToken: string) =>
    PastOrdersStore.linkGuestCateringOrderToAccount({ orderUuid: "party", guestOrderToken });
  expect(await link("a guess")).toEqual({ success: false, message: "This order isn't yours." });
  expect(await link("proof")).toMatchObject({ success: true });

  await PastOrdersStore.loadCateringOrders();
  const party = PastOrdersStore.getCateringOrderById("party");
  expect(party?.pickupTime).toEqual(new Date("2024-03-08T02:00:00Z"));
  const { data } = await party!.cancelCateringOrder();
  expect(data.cancelCateringOrder).toMatchObject({ success: true });
  // Cancelling only sends the request and leaves the store as it is, so the list has to be loaded
  // again to lose the order.
  await PastOrdersStore.loadCateringOrders();
  expect(PastOrdersStore.cateringOrders).toEqual([]);
});

test("the count alone takes in pick-ups, and stays when it can't be had", async () => {
  const { list, server, PastOrdersStore } = await openHistory();
  list({ activeOrders: [{}, { id: "pickUp", orderType: "PICK_UP" }] });
  await PastOrdersStore.loadActiveOrderCount();
  // Only the number is taken from the answer: two orders are counted, yet none is added to the
  // tracked ones.
  expect(PastOrdersStore).toMatchObject({ activeOrderCount: 2, activeOrders: [], error: null });

  server.answerNext("getActiveOrders", { errors: [{ message: "Down" }] });
  await PastOrdersStore.loadActiveOrderCount();
  expect(PastOrdersStore).toMatchObject({
    activeOrderCount: 2,
    error: "Error fetching active order data",
    loading: false,
  });
});

test("orders that arrive after the member has signed out stay out", async () => {
  const { server, stores } = await openTestApp(mia);
  const { PastOrdersStore } = stores;
  // Gives the held catering answer an order to bring, so that the empty list at the end means
  // something.
  server.world.members[0]!.orders[0]!.orderType = "CATERING";
  const answers = [
    server.holdNext("getOrders"),
    server.holdNext("getCateringOrders"),
    server.holdNext("getActiveOrders", { data: { activeOrders: [anActiveOrderRecord()] } }),
  ];
  const loaded = Promise.all([
    PastOrdersStore.loadOrders(),
    PastOrdersStore.loadCateringOrders(),
    PastOrdersStore.loadActiveOrderCount(),
  ]);
  // All three requests must be under way before the session is cleared, or they wouldn't be
  // answers that come too late.
  await Promise.all(answers.map(({ asked }) => asked));
  stores.clearSessionData();
  for (const answer of answers) answer.release();
  await loaded;
  expect(PastOrdersStore).toMatchObject({
    loading: false,
    orders: [],
    cateringOrders: [],
    activeOrderCount: 0,
  });
});

test("a guest's empty answer doesn't pass for the history of the member who signs in next", async () => {
  const { server, stores } = await openTestApp();
  await stores.PastOrdersStore.loadOrders();
  // The load before this one succeeded with nothing in it. Were that taken for a loaded history,
  // this failure would go unnoticed.
  server.answerNext("activeOrders", { errors: [{ message: "Busy" }] });
  await stores.PastOrdersStore.loadOrders();
  expect(stores.PastOrdersStore.hasFailedToLoad).toBe(true);
});

test("a member who signs in right after a guest's empty answer gets their own orders", async () => {
  const { server, stores } = await openTestApp();
  const { MemberStore, PastOrdersStore } = stores;
  await PastOrdersStore.loadOrders();
  await Auth.signIn("mia@example.com", "Mia-eats-1");
  await MemberStore.loadProfile();

  PastOrdersStore.refreshOrders();

  // `refreshOrders` isn't awaited, so the end of loading is the signal. `loading` must be true by
  // the time the call returns, or this would go on at once with the guest's empty list.
  await when(() => !PastOrdersStore.loading);
  expect(idsOf(PastOrdersStore.orders)).toEqual(idsOf(server.world.members[0]!.orders));
});
