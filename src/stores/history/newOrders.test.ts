import { destroy, getEnv } from "mobx-state-tree";
import { openTestCheckout } from "../../../testing/openTestCheckout";
import { initialState, RootStore } from "../RootStore";

const SECOND = 1000;
const MINUTE = 60 * SECOND;

/** Mia has just paid. The server lists her order only after so long. */
async function placeOrder({ listedAfterMs }: { listedAfterMs: number }) {
  const checkout = await openTestCheckout();
  const { server, stores, submit } = checkout;
  server.world.listsOrdersAfterMs = listedAfterMs;
  await submit();
  jest.useFakeTimers({ now: Date.now(), doNotFake: ["nextTick", "setImmediate"] });
  stores.OrderStore.finishOrder();
  return { ...checkout, PastOrdersStore: stores.PastOrdersStore };
}

async function pass(ms: number): Promise<void> {
  for (let passed = 0; passed < ms; passed += 5 * SECOND) {
    await jest.advanceTimersByTimeAsync(5 * SECOND);
    for (let turn = 0; turn < 20; turn++) await new Promise(setImmediate);
  }
}

test("a new order is asked for until it is listed", async () => {
  const { PastOrdersStore, mia, server } = await placeOrder({ listedAfterMs: MINUTE });
  await pass(50 * SECOND);
  expect(PastOrdersStore.awaitedOrder).toMatchObject({ id: mia.orders[0]?.id });

  await pass(30 * SECOND);
  expect(PastOrdersStore.awaitedOrder).toBeUndefined();
  expect(PastOrdersStore.ordersBeingPrepared).toMatchObject([{ id: mia.orders[0]?.id }]);
  const asked = server.received("activeOrders").length;
  await pass(MINUTE);
  expect(server.received("activeOrders")).toHaveLength(asked);
});

test("one that never comes is given up after ten minutes", async () => {
  const { PastOrdersStore, server } = await placeOrder({ listedAfterMs: 60 * MINUTE });
  const before = server.received("activeOrders").length;
  await pass(9 * MINUTE);
  expect(PastOrdersStore.awaitedOrder).toBeDefined();
  // Each brings the whole history.
  expect(server.received("activeOrders").length - before).toBeLessThan(10);

  await pass(2 * MINUTE);
  expect(PastOrdersStore.awaitedOrder).toBeUndefined();
  const asked = server.received("activeOrders").length;
  await pass(MINUTE);
  expect(server.received("activeOrders")).toHaveLength(asked);
});

test("it is still awaited when the app was closed meanwhile, or the member signed in again, but by nobody else", async () => {
  const { mia, server, stores } = await placeOrder({ listedAfterMs: 5 * MINUTE });
  const restart = async () => {
    await pass(5 * SECOND);
    const restarted = RootStore.create(initialState, getEnv(stores));
    const { MemberStore, PastOrdersStore } = restarted;
    await MemberStore.loadProfile();
    await pass(5 * SECOND);
    const { awaitedOrder } = PastOrdersStore;
    destroy(restarted);
    return awaitedOrder;
  };
  expect(await restart()).toMatchObject({ id: mia.orders[0]?.id });

  stores.clearSessionData();
  server.answerNext("getProfile", { data: { profile: { ...mia, id: "somebody-else" } } });
  expect(await restart()).toBeUndefined();
  expect(await restart()).toMatchObject({ id: mia.orders[0]?.id });
});

test("one that got no answer isn't taken for another that was placed shortly before", async () => {
  const { mia, PastOrdersStore } = await placeOrder({ listedAfterMs: 0 });
  await pass(MINUTE);
  expect(PastOrdersStore.awaitedOrder).toBeUndefined();
  PastOrdersStore.awaitOrder();
  expect(PastOrdersStore.awaitedOrder).toBeDefined();

  // The member has ordered again: the note would read as if it were about that one.
  mia.orders.unshift({ ...mia.orders[0]!, id: "again", date: new Date().toISOString() });
  PastOrdersStore.awaitOrder({ id: "again" });
  await PastOrdersStore.loadOrders();
  expect(PastOrdersStore.awaitedOrder).toBeUndefined();
});

test("of several that got no answer, each is taken for one that is listed, the first for the oldest", async () => {
  const { mia, PastOrdersStore } = await placeOrder({ listedAfterMs: 0 });
  const list = async (id: string) => {
    await pass(MINUTE);
    mia.orders.unshift({ ...mia.orders[0]!, id, date: new Date().toISOString() });
    await PastOrdersStore.loadOrders();
  };
  PastOrdersStore.awaitOrder();
  await list("first");
  PastOrdersStore.awaitOrder({ id: "second" });
  await list("second");
  PastOrdersStore.awaitOrder();
  expect(PastOrdersStore.awaitedOrder).toBeDefined();
  await list("third");
  expect(PastOrdersStore.awaitedOrder).toBeUndefined();
});

test("one that is listed while its member still reads that nobody knows isn't awaited", async () => {
  const { mia, OrderStore, server, stores, submit } = await openTestCheckout();
  await stores.PastOrdersStore.loadOrders();
  server.answerNext("CreateOrder", { unreachable: true });
  await submit();
  jest.useFakeTimers({ now: Date.now(), doNotFake: ["nextTick", "setImmediate"] });
  expect(OrderStore.status).toBe("NETWORK_ERROR");
  mia.orders.unshift({ ...mia.orders[0]!, id: "new", date: new Date().toISOString() });
  await pass(6 * MINUTE);
  stores.PastOrdersStore.awaitOrder();
  await stores.PastOrdersStore.loadOrders();
  expect(stores.PastOrdersStore.awaitedOrder).toBeUndefined();
});

test("a member whose profile is still to come reads of it too", async () => {
  const { PastOrdersStore, stores } = await placeOrder({ listedAfterMs: MINUTE });
  stores.clearSessionData();
  expect(PastOrdersStore.awaitedOrder).toBeUndefined();
  stores.MemberStore.noteSession(true);
  expect(PastOrdersStore.awaitedOrder).toBeDefined();
});
