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
  jest.useFakeTimers({ now: Date.now(), doNotFake: ["clearTimeout", "nextTick", "setImmediate"] });
  stores.OrderStore.finishOrder();
  return { ...checkout, PastOrdersStore: stores.PastOrdersStore };
}

async function pass(ms: number): Promise<void> {
  for (let passed = 0; passed < ms; passed += 5 * SECOND) {
    await jest.advanceTimersByTimeAsync(5 * SECOND);
    for (let turn = 0; turn < 20; turn++) await new Promise(setImmediate);
  }
}

test("a new order is asked for every 15 seconds until it is listed", async () => {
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
  await pass(9 * MINUTE);
  expect(PastOrdersStore.awaitedOrder).toBeDefined();

  await pass(2 * MINUTE);
  expect(PastOrdersStore.awaitedOrder).toBeUndefined();
  const asked = server.received("activeOrders").length;
  await pass(MINUTE);
  expect(server.received("activeOrders")).toHaveLength(asked);
});

test("it is still awaited when the app was closed meanwhile, but not after a sign-out", async () => {
  const { mia, stores } = await placeOrder({ listedAfterMs: 5 * MINUTE });
  const restart = async () => {
    await pass(5 * SECOND);
    const restarted = RootStore.create(initialState, getEnv(stores));
    const { PastOrdersStore } = restarted;
    await pass(5 * SECOND);
    const { awaitedOrder } = PastOrdersStore;
    destroy(restarted);
    return awaitedOrder;
  };
  expect(await restart()).toMatchObject({ id: mia.orders[0]?.id });

  stores.clearSessionData();
  expect(await restart()).toBeUndefined();
});
