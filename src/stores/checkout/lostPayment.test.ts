import { when } from "mobx";
import { destroy, getEnv } from "mobx-state-tree";
import { openTestCheckout } from "../../../testing/openTestCheckout";
import { Auth } from "../../services/auth";
import { browserTabs } from "../../services/browserTabs";
import { localStorage } from "../../services/localStorage";
import { initialState, RootStore } from "../RootStore";

type Checkout = Awaited<ReturnType<typeof openTestCheckout>>;

const HOUR = 60 * 60_000;

const NOT_PLACED = "Your order wasn't placed";
const UNKNOWN = "The app was closed while you paid";
const PLACED = "Your order was placed";

let answerOrder = () => {};

afterEach(() => jest.restoreAllMocks());

/** Android ends the app, and it is opened again. Gives the titles of what is told. */
async function restart({ stores }: Checkout): Promise<string[]> {
  await new Promise(setImmediate);
  const restarted = RootStore.create(initialState, getEnv(stores));
  const { AlertsStore, MemberStore, OrderStore } = restarted;
  await MemberStore.loadProfile();
  await OrderStore.tellOfLostPayment();
  // The app is only drawn anew.
  await OrderStore.tellOfLostPayment();
  const titles = AlertsStore.alerts.map(({ title }) => title);
  destroy(restarted);
  return titles;
}

async function openWallet({ OrderStore }: Checkout): Promise<void> {
  OrderStore.setWalletPrice("19.65");
}

async function openStep({ CartStore, OrderStore, submit }: Checkout): Promise<void> {
  CartStore.setSplitPaymentType("PAYPAL");
  await submit();
  expect(OrderStore.isPaymentStepOpen).toBe(true);
}

/** The order is sent again, and the app hears no more of it. */
async function approve(checkout: Checkout, answer = {}): Promise<void> {
  await openStep(checkout);
  const sent = checkout.server.holdNext("CreateOrder", answer);
  checkout.paymentStandIn.press("Approve");
  await sent.asked;
  answerOrder = sent.release;
}

/** Of the same price, as the server lists it. */
function addOrder({ mia }: Checkout, date: Date): void {
  mia.orders.unshift({ ...mia.orders[0]!, id: "same", date: date.toISOString(), orderTotal: 19.65 });
}

describe("a member whose app was closed", () => {
  test.each<{ at: string; pay(checkout: Checkout): Promise<unknown>; reads: string[] }>([
    { at: "in a wallet", pay: openWallet, reads: [NOT_PLACED] },
    {
      at: "in a wallet, right after a confirmed order",
      async pay(checkout) {
        checkout.stores.PastOrdersStore.awaitOrder({ id: "same" });
        await openWallet(checkout);
      },
      reads: [NOT_PLACED],
    },
    { at: "at the bank", pay: openStep, reads: [UNKNOWN] },
    {
      at: "at the bank, minutes after another order of that price",
      async pay(checkout) {
        addOrder(checkout, new Date(Date.now() - 5 * 60_000));
        await checkout.stores.PastOrdersStore.loadOrders();
        await openStep(checkout);
      },
      reads: [UNKNOWN],
    },
    {
      at: "at the bank, right after a confirmed order of that price, which the server lists late",
      async pay(checkout) {
        checkout.stores.PastOrdersStore.awaitOrder({ id: "same" });
        await openStep(checkout);
        addOrder(checkout, new Date());
      },
      reads: [UNKNOWN],
    },
    {
      at: "at the bank, which told the server by itself",
      async pay(checkout) {
        await openStep(checkout);
        addOrder(checkout, new Date());
      },
      reads: [PLACED],
    },
    {
      at: "at the bank, the day before",
      async pay(checkout) {
        await checkout.stores.PastOrdersStore.loadOrders();
        await openStep(checkout);
        jest.setSystemTime(Date.now() + 24 * HOUR);
      },
      reads: [NOT_PLACED],
    },
    {
      at: "at the bank, whose page had stayed open for hours",
      async pay(checkout) {
        await checkout.stores.PastOrdersStore.loadOrders();
        await openStep(checkout);
        jest.setSystemTime(Date.now() + 3 * HOUR);
      },
      reads: [UNKNOWN],
    },
    {
      at: "at the bank, the day after they had opened a wallet",
      async pay(checkout) {
        await checkout.stores.PastOrdersStore.loadOrders();
        await openWallet(checkout);
        jest.setSystemTime(Date.now() + 24 * HOUR);
        await openStep(checkout);
      },
      reads: [UNKNOWN],
    },
    {
      at: "at the bank, which told the server by itself, the day before, with a clock hours fast and no history yet",
      async pay(checkout) {
        const clock = jest.spyOn(Date, "now").mockReturnValue(Date.now() + 3 * HOUR);
        checkout.OrderStore.setStatus("PAYMENT_CHALLENGED");
        clock.mockRestore();
        addOrder(checkout, new Date());
        jest.setSystemTime(Date.now() + 24 * HOUR);
      },
      reads: [UNKNOWN],
    },
    {
      at: "at the bank, and whose history doesn't load",
      async pay(checkout) {
        await openStep(checkout);
        checkout.server.answerNext("getOrders", { errors: [{ message: "Busy" }] });
      },
      reads: [UNKNOWN],
    },
    {
      at: "at the bank, which told the server by itself, with a clock that is hours fast",
      async pay(checkout) {
        await checkout.stores.PastOrdersStore.loadOrders();
        const clock = jest.spyOn(Date, "now").mockReturnValue(Date.now() + 3 * HOUR);
        checkout.OrderStore.setStatus("PAYMENT_CHALLENGED");
        clock.mockRestore();
        addOrder(checkout, new Date());
      },
      reads: [PLACED],
    },
    {
      at: "at the bank, which told the server by itself of an order that points had paid a part of",
      async pay(checkout) {
        checkout.CartStore.setLoyaltyPointsToRedeem(5);
        await openStep(checkout);
        addOrder(checkout, new Date());
      },
      reads: [PLACED],
    },
    { at: "while the server placed the order", pay: approve, reads: [PLACED] },
    {
      at: "while the order got lost",
      pay: (checkout) => approve(checkout, { unreachable: true }),
      reads: [UNKNOWN],
    },
    {
      at: "before they saw that the bank had refused",
      async pay(checkout) {
        await openStep(checkout);
        checkout.OrderStore.handlePaymentChallengeError();
      },
      reads: [NOT_PLACED],
    },
    {
      at: "after they had gone back from the bank",
      async pay(checkout) {
        await openStep(checkout);
        checkout.OrderStore.handlePaymentChallengeCancellation();
      },
      reads: [],
    },
    {
      at: "after their session had ended in a wallet, of which they were told",
      async pay(checkout) {
        await openWallet(checkout);
        checkout.stores.loseSession();
      },
      reads: [],
    },
  ])("$at reads $reads, once", async ({ pay, reads }) => {
    const checkout = await openTestCheckout();
    await pay(checkout);
    expect(await restart(checkout)).toEqual(reads);
    expect(await restart(checkout)).toEqual([]);
    answerOrder();
    await when(() => !checkout.OrderStore.isOnItsWay);
  });

  test.each([
    { at: "in a wallet", pay: openWallet, reads: [NOT_PLACED] },
    { at: "at the bank", pay: openStep, reads: [UNKNOWN] },
  ])("$at and who is signed out by then reads $reads", async ({ pay, reads }) => {
    const checkout = await openTestCheckout();
    await pay(checkout);
    await Auth.signOut();
    expect(await restart(checkout)).toEqual(reads);
  });
});

test("nobody else is told of a member's payment", async () => {
  const checkout = await openTestCheckout();
  await openStep(checkout);
  const profile = { ...checkout.mia, id: "somebody-else" };
  checkout.server.answerNext("getProfile", { data: { profile } });
  expect(await restart(checkout)).toEqual([]);
});

test("only the member who paid finds the order awaited, though nobody is signed in at the start", async () => {
  const checkout = await openTestCheckout();
  await openStep(checkout);
  const restarted = RootStore.create(initialState, getEnv(checkout.stores));
  const { MemberStore, OrderStore, PastOrdersStore } = restarted;
  await OrderStore.tellOfLostPayment();
  const profile = { ...checkout.mia, id: "somebody-else" };
  checkout.server.answerNext("getProfile", { data: { profile } });
  await MemberStore.loadProfile();
  expect(PastOrdersStore.awaitedOrder).toBeUndefined();
  await MemberStore.loadProfile();
  expect(PastOrdersStore.awaitedOrder).toBeDefined();
  destroy(restarted);
});

test.each<{
  paid: string;
  pay(checkout: Checkout): Promise<void>;
  hours?: number;
  next: string;
  reads: string[];
}>([
  { paid: "at the bank, just before", pay: openStep, next: "begun", reads: [UNKNOWN] },
  { paid: "at the bank, just before", pay: openStep, next: "placed", reads: [UNKNOWN] },
  { paid: "at the bank, the day before", pay: openStep, hours: 24, next: "begun", reads: [] },
  { paid: "at the bank, the day before", pay: openStep, hours: 24, next: "placed", reads: [] },
  { paid: "in a wallet", pay: openWallet, next: "begun", reads: [] },
  { paid: "in a wallet", pay: openWallet, next: "placed", reads: [] },
  { paid: "in a wallet", pay: openWallet, next: "begun and given up", reads: [NOT_PLACED] },
])("whoever paid $paid, and has $next the same order during the start, reads $reads", async (given) => {
  const checkout = await openTestCheckout();
  await checkout.stores.PastOrdersStore.loadOrders();
  await given.pay(checkout);
  await new Promise(setImmediate);
  jest.setSystemTime(Date.now() + (given.hours ?? 0) * HOUR);
  const restarted = RootStore.create(initialState, getEnv(checkout.stores));
  const { AlertsStore, MemberStore, OrderStore, PastOrdersStore } = restarted;
  await MemberStore.loadProfile();

  OrderStore.setStatus("PROCESSING");
  if (given.next === "placed") {
    OrderStore.setStatus("SUBMITTED");
    addOrder(checkout, new Date());
    PastOrdersStore.awaitOrder({ id: "same" });
  }
  if (given.next.endsWith("given up")) OrderStore.setStatus("NEW");
  await OrderStore.tellOfLostPayment();
  expect(AlertsStore.alerts.map(({ title }) => title)).toEqual(given.reads);
  // It has no id, and is looked for.
  expect(PastOrdersStore.newOrders.some(({ id }) => !id)).toBe(given.reads.includes(UNKNOWN));
  destroy(restarted);
});

test("another tab of the browser leaves the payment alone", async () => {
  const checkout = await openTestCheckout();
  await openStep(checkout);
  const { cartId } = checkout.CartStore;
  const isClaimed = jest.spyOn(browserTabs, "isClaimed").mockImplementation(async (name) => name === cartId);
  expect(await restart(checkout)).toEqual([]);

  const other = RootStore.create(initialState, getEnv(checkout.stores));
  other.OrderStore.setWalletPrice("4.50");
  await new Promise(setImmediate);
  other.OrderStore.setWalletPrice(undefined);
  await new Promise(setImmediate);
  destroy(other);
  isClaimed.mockResolvedValue(false);
  expect(await restart(checkout)).toEqual([UNKNOWN]);
});

test("of two tabs that were closed, the one at the bank counts, and the other is told of at no later start", async () => {
  const checkout = await openTestCheckout();
  const other = RootStore.create(initialState, getEnv(checkout.stores));
  other.OrderStore.setWalletPrice("4.50");
  await new Promise(setImmediate);
  await openStep(checkout);
  expect(await restart(checkout)).toEqual([UNKNOWN]);
  expect(await restart(checkout)).toEqual([]);
  destroy(other);
});

test("a payment that an earlier version of the app has noted is told of too", async () => {
  const checkout = await openTestCheckout();
  const payment = { fate: "unplaced", cartId: "older", cents: 19_65, since: 0 };
  await localStorage.setItem("/OrderStore/OpenPayment", payment);
  expect(await restart(checkout)).toEqual([NOT_PLACED]);
});

test("a group's guest, who pays nothing, isn't told of a payment", async () => {
  const table = { orderType: "DINE_IN", restaurantId: "274", tableNumber: "7" } as const;
  const checkout = await openTestCheckout(table);
  const { addLine, CartStore, server, stores, submit } = checkout;
  const group = { id: "club", name: "Club", shareLink: "", status: "receiving", hostSessionId: "other" };
  server.world.groups.push({ ...group, ...table, carts: [] });
  await stores.GroupOrderStore.loadInvite({ id: "club" });
  stores.GroupOrderStore.joinGroup({ inviteeName: "Mia" });
  await when(() => CartStore.isInSyncWithMenu && !CartStore.loading);
  addLine("1000901");
  const sent = server.holdNext("CreateOrder");
  const outcome = submit();
  await sent.asked;
  expect(await restart(checkout)).toEqual([]);
  sent.release();
  await outcome;
});

describe("a group's host whose app was closed at the bank", () => {
  const GROUP_ENDED = "Your group order has ended";

  async function restartAtBank() {
    const checkout = await openTestCheckout({ orderType: "DINE_IN" });
    const { changeSettings, server, stores } = checkout;
    await changeSettings({ tableNumber: "7" });
    await stores.GroupOrderStore.createGroup({ name: "Family" });
    await openStep(checkout);

    const restarted = RootStore.create(initialState, getEnv(stores));
    await restarted.MemberStore.loadProfile();
    const setTimeout = jest.spyOn(globalThis, "setTimeout");
    await restarted.OrderStore.tellOfLostPayment();
    const endSearch = setTimeout.mock.calls.find(([, pause]) => pause === 5 * 60_000)?.[0];
    const told = restarted.GroupOrderStore.tellOfLostGroup();
    await restarted.RestaurantStore.loadRestaurants();
    const getTitles = () => restarted.AlertsStore.alerts.map(({ title }) => title);
    expect(getTitles()).toEqual([UNKNOWN]);
    return { endSearch, getTitles, group: server.world.groups.at(-1)!, stores: restarted, told };
  }

  test.each([
    { status: "order-placed", reads: [UNKNOWN] },
    { status: "receiving", reads: [UNKNOWN, GROUP_ENDED] },
  ])(
    "reads of the group ($status) once the bank can't tell the server any more",
    async ({ status, reads }) => {
      const { endSearch, getTitles, group, stores, told } = await restartAtBank();
      group.status = status;
      endSearch?.();
      await told;
      expect(getTitles()).toEqual(reads);
      destroy(stores);
    },
  );

  test("reads of the group once, and after their next payment, though the app is drawn anew", async () => {
    const { getTitles, stores, told } = await restartAtBank();
    const toldAgain = stores.GroupOrderStore.tellOfLostGroup();
    stores.OrderStore.setWalletPrice("4.50");
    // So long the notice would take.
    for (const _ of [1, 2, 3]) await stores.RestaurantStore.loadRestaurants();
    expect(getTitles()).toEqual([UNKNOWN]);

    stores.OrderStore.setWalletPrice(undefined);
    await Promise.all([told, toldAgain]);
    expect(getTitles()).toEqual([UNKNOWN, GROUP_ENDED]);
    destroy(stores);
  });
});

describe("an order that turns up after the member was told to wait for it", () => {
  async function restartAtBank() {
    const checkout = await openTestCheckout();
    addOrder(checkout, new Date(Date.now() - 60_000));
    await checkout.stores.PastOrdersStore.loadOrders();
    await openStep(checkout);
    const stores = RootStore.create(initialState, getEnv(checkout.stores));
    await stores.MemberStore.loadProfile();
    const setInterval = jest.spyOn(globalThis, "setInterval");
    await stores.OrderStore.tellOfLostPayment();
    const getTitles = () => stores.AlertsStore.alerts.map(({ title }) => title);
    expect(getTitles()).toEqual([UNKNOWN]);
    addOrder(checkout, new Date());
    return { getTitles, setInterval, stores };
  }

  test("is told of instead, by the app itself", async () => {
    const { getTitles, setInterval, stores } = await restartAtBank();
    const look = setInterval.mock.calls.find(([, pause]) => pause === 15_000)?.[0];
    jest.spyOn(Date, "now").mockReturnValue(Date.now() + 15_000);
    look?.();
    await when(() => !stores.PastOrdersStore.loading);
    expect(getTitles()).toEqual([PLACED]);
    destroy(stores);
  });

  test("isn't taken for the next one, which costs the same", async () => {
    const { getTitles, stores } = await restartAtBank();
    stores.OrderStore.setWalletPrice("19.65");
    await stores.PastOrdersStore.loadOrders();
    expect(getTitles()).toEqual([UNKNOWN]);
    destroy(stores);
  });
});
