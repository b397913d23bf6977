import { getSnapshot } from "mobx-state-tree";
import { openTestApp } from "../../../testing/openTestApp";
import { openTestOrder } from "../../../testing/openTestOrder";
import type { OrderType } from "../../constants";
import { DEFAULT_SUB_CART } from "../lines/SubCart";
import type { RootStore } from "../RootStore";

const now = "2026-03-05T01:00:00Z";
const inSouthbank = { latitude: -37.8236, longitude: 144.9658 };
const inCarlton = { latitude: -37.8001, longitude: 144.9671 };
const inNewtown = { latitude: -33.8983, longitude: 151.1783 };
const inParramatta = { latitude: -33.815, longitude: 151.0011 };
const inAuckland = { latitude: -36.8485, longitude: 174.7633 };

function passMinutes(minutes: number) {
  jest.setSystemTime(Date.parse(now) + minutes * 60_000);
}

test("a new cart starts without the order, but not without what outlives it", async () => {
  const { addLine, stores } = await openTestOrder();
  const { CartStore } = stores;
  const { cartId, menuVersion } = CartStore;
  addLine("1000401");
  CartStore.addSubCart({ id: "bo", name: "Bo", orderItems: [{ product: "PICK_UP-274-1000402" }] });
  CartStore.updateNotes("Ring twice");
  CartStore.updateUpsellModalShown();
  CartStore.toggleExtra("addCutlery");
  CartStore.setAddCutleryAndSauces({ addCutlery: true });

  CartStore.clear();
  expect(getSnapshot(CartStore)).toMatchObject({
    notes: "",
    tickedExtras: {},
    upsellModalShown: false,
    funnelTimestamps: {},
    addCutlery: true,
    menuVersion,
  });
  expect(getSnapshot(CartStore.subCarts)).toEqual({ [DEFAULT_SUB_CART.id]: DEFAULT_SUB_CART });
  expect(CartStore.knownSubCartIds).toEqual([DEFAULT_SUB_CART.id, "bo"]);
  expect(CartStore.cartId).not.toBe(cartId);
});

test.each<{ orderType: OrderType; given: boolean }>([
  { orderType: "PICK_UP", given: true },
  { orderType: "DINE_IN", given: false },
  { orderType: "CATERING_DELIVERY", given: false },
])("cutlery with an order of type $orderType: $given", async ({ orderType, given }) => {
  const { CartStore, OrderingContextStore } = (await openTestApp()).stores;
  OrderingContextStore.setOrderType(orderType);
  CartStore.setAddCutleryAndSauces({ addCutlery: true, addTomatoSauce: true });
  const { addCutlery, addTomatoSauce, addZestaSauce } = CartStore;
  expect([addCutlery, addTomatoSauce, addZestaSauce]).toEqual([given, given, false]);
});

test("an empty cart goes with the guest to the nearest restaurant in reach, an hour after the last choice", async () => {
  const { addLine, stores } = await openTestOrder({ now });
  const { LocationStore, OrderingContextStore, RestaurantStore } = stores;
  await RestaurantStore.loadRestaurants();
  const moveTo = (position: typeof inCarlton) => {
    LocationStore.setCurrentLocation(position);
    return OrderingContextStore.restaurantId;
  };

  passMinutes(59);
  expect(moveTo(inCarlton)).toBe("274");
  passMinutes(60);
  expect(moveTo(inNewtown)).toBe("131");
  passMinutes(119);
  expect(moveTo(inParramatta)).toBe("131");
  passMinutes(120);
  expect(moveTo(inAuckland)).toBe("131");
  expect(moveTo(inParramatta)).toBe("145");

  addLine("1000401");
  passMinutes(180);
  expect(moveTo(inCarlton)).toBe("145");
});

test("an empty cart has the nearest restaurant as soon as it is known how the guest orders", async () => {
  const { CartStore, LocationStore, OrderingContextStore, RestaurantStore } = (await openTestApp({ now }))
    .stores;
  expect(CartStore.isEmpty).toBe(true);
  LocationStore.setCurrentLocation(inCarlton);
  await RestaurantStore.loadRestaurants();
  OrderingContextStore.setOrderType("PICK_UP");
  expect(OrderingContextStore.restaurantId).toBe("112");

  OrderingContextStore.updateSettings({ orderType: "DINE_IN", restaurantId: "274" });
  LocationStore.setCurrentLocation(inNewtown);
  expect(OrderingContextStore.restaurantId).toBe("274");
});

test("a table stays behind when an empty cart goes with the guest to another restaurant", async () => {
  const { changeSettings, stores } = await openTestOrder({ now, orderType: "DINE_IN" });
  const { LocationStore, OrderingContextStore, RestaurantStore } = stores;
  await RestaurantStore.loadRestaurants();
  await changeSettings({ tableNumber: "12" });
  const orderAt = (position: typeof inCarlton) => {
    LocationStore.setCurrentLocation(position);
    return OrderingContextStore.fulfilmentOrEmpty;
  };

  passMinutes(60);
  expect(orderAt(inSouthbank)).toMatchObject({ restaurantId: "274", tableNumber: "12" });
  passMinutes(120);
  expect(orderAt(inCarlton)).toMatchObject({ restaurantId: "112", tableNumber: undefined });
});

test("a group's host keeps the table, wherever they wait for the others", async () => {
  const { changeSettings, stores } = await openTestOrder({ now, orderType: "DINE_IN" });
  const { GroupOrderStore, LocationStore, OrderingContextStore, RestaurantStore } = stores;
  await RestaurantStore.loadRestaurants();
  await changeSettings({ tableNumber: "12" });
  await GroupOrderStore.createGroup({ name: "Family" });

  passMinutes(61);
  LocationStore.setCurrentLocation(inCarlton);
  expect(OrderingContextStore.fulfilment).toMatchObject({ restaurantId: "274", tableNumber: "12" });
});

test.each([
  {
    place: "in the order's settings",
    pick: ({ OrderingContextStore, RestaurantStore }: RootStore) => {
      const restaurant = RestaurantStore.getRestaurantById("274");
      OrderingContextStore.validateThenUpdateSettings({ orderType: "PICK_UP", restaurant });
    },
  },
  {
    place: "on its page",
    pick: ({ OrderingContextStore }: RootStore) =>
      OrderingContextStore.switchContext("PRESET", { orderType: "PICK_UP", restaurantId: "274" }),
  },
])("the restaurant that the guest picks $place outlasts a position that comes late", async ({ pick }) => {
  const { stores } = await openTestApp({ now });
  const { CartStore, LocationStore, OrderingContextStore, RestaurantStore } = stores;
  expect(CartStore.isEmpty).toBe(true);
  await RestaurantStore.loadRestaurants();
  pick(stores);
  passMinutes(1);
  LocationStore.setCurrentLocation(inCarlton);
  expect(OrderingContextStore.restaurantId).toBe("274");
});

test("the time between two steps to the order counts in whole seconds", async () => {
  const { CartStore } = (await openTestApp({ now })).stores;
  CartStore.setFunnelTimestamp("view_item");
  jest.setSystemTime(Date.parse(now) + 1001);
  CartStore.setFunnelTimestamp("purchase");
  expect(CartStore.getFunnelDuration("view_item", "purchase")).toBe(2);
  expect(CartStore.getFunnelDuration("view_item", "begin_checkout")).toBeNull();
});
