import { openTestOrder } from "../../../testing/openTestOrder";
import { forgetVisit } from "./forgetVisit";

const HOUR = 60 * 60 * 1000;
const evening = "2024-03-05T19:00:00+11:00";

test.each([
  { hours: 2.9, tableNumber: "7", errors: [] },
  { hours: 3, tableNumber: undefined, errors: ["Please enter your table number to continue"] },
])("after $hours hours away the order goes to table $tableNumber", async ({ hours, tableNumber, errors }) => {
  const { addLine, changeSettings, stores } = await openTestOrder({ now: evening, orderType: "DINE_IN" });
  await stores.RestaurantStore.loadRestaurants();
  await changeSettings({ tableNumber: "7" });
  addLine("1000401");
  forgetVisit(stores, hours * HOUR);
  expect(stores.OrderingContextStore.fulfilmentOrEmpty.tableNumber).toBe(tableNumber);
  expect(stores.OrderStore.allErrors.map(({ message }) => message)).toEqual(errors);
  expect(stores.CartStore.itemCount).toBe(1);
});

test("whoever comes back from the bank's app after hours still pays for what they have ordered", async () => {
  const { addLine, changeSettings, stores } = await openTestOrder({ now: evening, orderType: "DINE_IN" });
  await changeSettings({ tableNumber: "7" });
  addLine("1000401");
  stores.OrderStore.setStatus("PAYMENT_ACTION_REQUIRED");
  forgetVisit(stores, 12 * HOUR);
  expect(stores.OrderingContextStore.fulfilmentOrEmpty.tableNumber).toBe("7");
});

test("a host who didn't order can order anything else the next day, and a guest keeps their dishes", async () => {
  const { addLine, changeSettings, server, stores } = await openTestOrder({
    now: evening,
    orderType: "DINE_IN",
  });
  const { AlertsStore, CartStore, GroupOrderStore, OrderingContextStore } = stores;
  await stores.RestaurantStore.loadRestaurants();
  await changeSettings({ tableNumber: "7" });
  await GroupOrderStore.createGroup({ name: "Family" });
  addLine("1000401");
  forgetVisit(stores, 11.9 * HOUR);
  expect(GroupOrderStore.isHost).toBe(true);
  expect(OrderingContextStore.fulfilmentOrEmpty.tableNumber).toBe("7");

  forgetVisit(stores, 12 * HOUR);
  expect([GroupOrderStore.isInGroup, CartStore.itemCount]).toEqual([false, 0]);
  expect(AlertsStore.alerts.map(({ title }) => title)).toEqual(["Your group order has ended"]);
  expect(OrderingContextStore.requestChange({ orderType: "PICK_UP" }).isOk).toBe(true);

  const [group] = server.world.groups;
  server.world.groups.push({ ...group!, id: "club", status: "receiving" });
  await GroupOrderStore.loadInvite({ id: "club" });
  GroupOrderStore.joinGroup({ inviteeName: "Mia" });
  addLine("1000401");
  forgetVisit(stores, 12 * HOUR);
  expect([GroupOrderStore.isInGroup, CartStore.itemCount]).toEqual([false, 1]);
  expect(AlertsStore.alerts).toHaveLength(1);
});

test("a host who looks in at breakfast has a free choice at lunch, but not after a minute away", async () => {
  const { changeSettings, stores } = await openTestOrder({ now: evening, orderType: "DINE_IN" });
  const { GroupOrderStore } = stores;
  await stores.RestaurantStore.loadRestaurants();
  await changeSettings({ tableNumber: "7" });
  await GroupOrderStore.createGroup({ name: "Family" });
  jest.setSystemTime(Date.parse(evening) + 11 * HOUR);
  forgetVisit(stores, 11 * HOUR);
  jest.setSystemTime(Date.parse(evening) + 16 * HOUR);
  forgetVisit(stores, HOUR / 60);
  expect(GroupOrderStore.isInGroup).toBe(true);
  forgetVisit(stores, 5 * HOUR);
  expect(GroupOrderStore.isInGroup).toBe(false);
});

test.each([
  { time: "2024-03-05T19:30:00+11:00", items: 1, isAsap: false, alerts: [] },
  { time: "2024-03-05T18:45:00+11:00", items: 0, isAsap: true, alerts: [] },
  {
    time: "2024-03-05T18:45:00+11:00",
    items: 1,
    isAsap: true,
    alerts: ["You chose 6:45 PM. Your order is now for as soon as possible, unless you choose another time."],
  },
])("a pick-up at $time of $items dishes is for as soon as possible at seven: $isAsap", async (visit) => {
  const { addLine, changeSettings, stores } = await openTestOrder({ now: evening });
  await stores.RestaurantStore.loadRestaurants();
  await changeSettings({ schedule: "SCHEDULED", time: visit.time });
  if (visit.items) addLine("1000401");
  forgetVisit(stores, 0);
  expect(stores.OrderingContextStore.fulfilmentOrEmpty.isAsap).toBe(visit.isAsap);
  expect(stores.AlertsStore.alerts.map(({ body }) => body)).toEqual(visit.alerts);
});
