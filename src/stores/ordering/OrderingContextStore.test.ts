import { when } from "mobx";
import { applySnapshot, getEnv, getSnapshot } from "mobx-state-tree";
import { watchLog } from "@/services/logger";
import { openTestApp } from "../../../testing/openTestApp";
import { openTestOrder } from "../../../testing/openTestOrder";
import type { StoreEnvironment } from "../environment";
import type { ContextSettings } from "./OrderingContext";

async function openOrder() {
  const { server, stores } = await openTestApp({ now: "2024-03-05T12:00+11:00" });
  await stores.RestaurantStore.loadRestaurants();
  const carlton = stores.RestaurantStore.getRestaurantById("112")!;
  return { server, stores, order: stores.OrderingContextStore, carlton };
}

const sevenAtCarlton = { orderType: "DINE_IN", restaurantId: "112", tableNumber: "7" } as const;

const addressInCarlton = {
  street: "1 Station Street",
  suburb: "Carlton",
  postcode: "3053",
  state: "VIC",
  latitude: -37.8002,
  longitude: 144.967,
};

describe("the guest's settings", () => {
  test("are taken when they are complete", async () => {
    const { order, carlton } = await openOrder();
    expect(order).toMatchObject({ orderType: undefined, restaurant: undefined, isValid: false });

    const settings = {
      orderType: "DINE_IN",
      restaurant: carlton,
      schedule: "ASAP",
      time: undefined,
    } as const;
    expect(order.validateThenUpdateSettings({ ...settings, tableNumber: " 7 " })).toEqual({
      errors: {},
      success: true,
    });
    expect(getSnapshot(order).fulfilment).toEqual({
      type: "DINE_IN",
      restaurantId: "112",
      tableNumber: "7",
    });
    expect(order).toMatchObject({ restaurant: carlton, isDineIn: true, isPickUp: false, isValid: true });
  });

  test("stay as they were when the new ones are refused", async () => {
    const { order } = await openOrder();
    order.updateSettings({ orderType: "PICK_UP", restaurantId: "112" });
    const before = getSnapshot(order);

    const refused = { orderType: "DINE_IN", restaurantId: "131", tableNumber: "07" } as const;
    expect(order.validateThenUpdateSettings(refused)).toEqual({
      errors: { tableNumber: "Please enter a valid table number" },
      success: false,
    });
    expect(() => order.updateSettings(refused)).toThrow("Value must be an integer string");
    expect(getSnapshot(order)).toBe(before);
  });

  test("are cleared by undefined, and left alone when they aren't given", async () => {
    const { order } = await openOrder();
    const time = "2024-03-05T18:30+11:00";
    order.updateSettings({ orderType: "PICK_UP", restaurantId: "112", schedule: "SCHEDULED", time });
    order.updateSettings({ schedule: "ASAP", time: undefined });
    expect(getSnapshot(order).fulfilment).toEqual({ type: "PICK_UP", restaurantId: "112", schedule: "ASAP" });
  });

  test("start anew with another order type only", async () => {
    const { order } = await openOrder();
    order.updateSettings(sevenAtCarlton);
    order.setOrderType("DINE_IN");
    expect(order.fulfilmentOrEmpty.tableNumber).toBe("7");
    order.setOrderType("CATERING");
    expect(order).toMatchObject({ isCatering: true, isCateringOrder: true, usesDeliveryFulfilment: false });
    expect(order).toMatchObject({ restaurantId: undefined, cateringHeadcount: 1 });
    order.setOrderType("DRIVE_THROUGH");
    expect(order.orderType).toBe("CATERING");
  });

  test("for a delivery follow the address", async () => {
    const { stores, order } = await openOrder();
    order.setOrderType("DELIVERY");
    expect(order).toMatchObject({ restaurantId: undefined, isValid: false });
    await stores.DeliveryStore.setDeliveryAddress(addressInCarlton);
    expect(order).toMatchObject({ restaurantId: "112", usesDeliveryFulfilment: true, isValid: true });
    expect(getSnapshot(order).fulfilment).toEqual({ type: "DELIVERY" });
    expect(order.validateSettings({ orderType: "CATERING_DELIVERY" }, true)).toEqual({});
  });

  test("aren't turned back into a delivery while all drivers are out", async () => {
    const { server, stores, order } = await openOrder();
    const saveDelivery = () => order.validateThenUpdateSettings({ orderType: "DELIVERY" }).success;
    order.setOrderType("DELIVERY");
    await stores.DeliveryStore.setDeliveryAddress(addressInCarlton);
    const noDrivers = { message: "No", extensions: { code: "INSUFFICIENT_COURIER_CAPACITY" } };
    server.answerNext("deliveryEstimate", { errors: [noDrivers] });
    await stores.DeliveryStore.getDeliveryEstimate();
    expect(saveDelivery()).toBe(true);
    order.setOrderType("PICK_UP");
    expect(saveDelivery()).toBe(false);
  });

  test.each([
    {
      orderType: "DELIVERY",
      plu: "1000401",
      errors: { deliveryAddress: expect.stringMatching(/can’t deliver/) },
    },
    { orderType: "CATERING_DELIVERY", plu: "1001601", errors: { restaurant: expect.any(String) } },
  ] as const)("for a $orderType are open, and not saved, once nobody delivers", async (row) => {
    const { orderType, plu, errors } = row;
    const { addLine, changeSettings, server, stores } = await openTestOrder({
      now: "2024-03-05T12:00+11:00",
    });
    const { CartStore, DeliveryStore, OrderingContextStore: order, RestaurantStore } = stores;
    await RestaurantStore.loadRestaurants();
    await DeliveryStore.setDeliveryAddress(addressInCarlton);
    await changeSettings({ orderType });
    addLine(plu);
    await when(() => CartStore.allowCheckout);
    expect(order.isValid).toBe(true);

    const tooLate = { message: "No", extensions: { code: "OUTSIDE_DELIVERY_HOURS" } };
    server.answerNext("deliveryEstimate", { errors: [tooLate] });
    await DeliveryStore.getDeliveryEstimate();
    expect(order.isValid).toBe(false);
    expect(order.validateThenUpdateSettings({ orderType })).toEqual({ errors, success: false });
    expect(CartStore.allowCheckout).toBe(false);
  });

  test("belong to an order type", async () => {
    const { order, carlton } = await openOrder();
    order.updateSettings({ restaurant: carlton });
    expect(order.fulfilment).toBeUndefined();
    // The address decides which restaurant delivers.
    order.updateSettings({ orderType: "DELIVERY", restaurant: carlton });
    expect(order).toMatchObject({ orderType: "DELIVERY", restaurantId: undefined });
  });
});

test("a full cart goes along to another restaurant, at its prices and by its clocks", async () => {
  const [burger, baconBurger, breakfastRoll] = ["1000401", "1000402", "1001401"] as const;
  // Breakfast ends at eleven, which is in half an hour in Brisbane's time zone.
  const { addLine, changeSettings, server, stores } = await openTestOrder({ now: "2026-03-05T11:30+11:00" });
  const { AlertsStore, CartStore, MenuStore, OrderingContextStore, RestaurantStore } = stores;
  await RestaurantStore.loadRestaurants();
  const sellsBreakfast = () =>
    MenuStore.filteredMenu?.categories.some(({ handle }) => handle === "breakfast");
  const kept = addLine(burger, { quantity: 2 });
  addLine(baconBurger);
  expect(kept.totals.cents).toBe(2 * 12_95);
  expect(sellsBreakfast()).toBe(false);

  const surfersParadise = server.world.restaurants.find(({ id }) => id === "176");
  surfersParadise?.soldOut.push(baconBurger);
  const menu = server.holdNext("getMenu");
  OrderingContextStore.updateSettings({ restaurantId: "176" });
  expect(MenuStore.menu?.id).toBe("PICK_UP-274");
  expect(CartStore).toMatchObject({ itemCount: 3, allowCheckout: false });

  menu.release();
  await changeSettings({});
  expect([...CartStore.orderItems]).toEqual([kept]);
  expect(kept.totals.cents).toBe(2 * 13_60);
  expect(AlertsStore.current?.body).toMatch(/Bacon \+ Cheese Burger$/);
  expect(sellsBreakfast()).toBe(true);

  addLine(breakfastRoll);
  await changeSettings({ orderType: "DINE_IN", restaurantId: "176", tableNumber: "7" });
  expect(CartStore.orderItems.map(({ product }) => product?.id)).toEqual([
    `DINE_IN-176-${burger}`,
    `DINE_IN-176-${breakfastRoll}`,
  ]);
});

describe("the page of a restaurant", () => {
  test.each<{ settings: ContextSettings; orderType: string; otherTypes: boolean }>([
    { settings: { showAllOrderTypes: true }, orderType: "PICK_UP", otherTypes: true },
    { settings: { showAllOrderTypes: true, orderType: "DINE_IN" }, orderType: "DINE_IN", otherTypes: true },
    { settings: {}, orderType: "DINE_IN", otherTypes: true },
    { settings: { orderType: "DINE_IN" }, orderType: "DINE_IN", otherTypes: false },
  ])("with $settings starts a $orderType order", async ({ settings, orderType, otherTypes }) => {
    const { order } = await openOrder();
    expect(order.switchContext("PRESET", { restaurantId: "112", ...settings }).isOk).toBe(true);
    expect(order).toMatchObject({ context: { type: "PRESET" }, orderType, restaurantId: "112" });

    order.setOrderType("CATERING");
    expect(order.isCatering).toBe(otherTypes);
  });

  test.each([
    { restaurantId: "112", count: 5 },
    { restaurantId: "131", count: 1 },
  ])(
    "offers $count order types at $restaurantId when the build names 112",
    async ({ restaurantId, count }) => {
      const { order } = await openOrder();
      getEnv<StoreEnvironment>(order).qrFlow = { showAllOrderOptionsForRestaurants: ["112"] };
      order.switchContext("PRESET", { orderType: "DINE_IN", restaurantId });
      expect(order.availableOrderTypes).toHaveLength(count);
    },
  );

  test("offers a table first", async () => {
    const { order } = await openOrder();
    order.switchContext("PRESET", { restaurantId: "112" });
    expect(order.availableOrderTypes.slice(0, 3)).toEqual(["DINE_IN", "PICK_UP", "DELIVERY"]);
  });

  test("can be left for the free choice, with or without the settings", async () => {
    const { order } = await openOrder();
    order.switchContext("PRESET", sevenAtCarlton);
    order.resetContext({ only: "GROUP" });
    expect(order.context.type).toBe("PRESET");
    expect(order.switchContext("GENERAL").isOk).toBe(true);
    expect(order).toMatchObject({ context: { type: "GENERAL" }, restaurantId: "112" });

    order.switchContext("PRESET", sevenAtCarlton);
    order.reset();
    expect(getSnapshot(order)).toEqual({ context: { type: "GENERAL" } });
  });
});

describe("a group at a table", () => {
  async function openGroup() {
    const { stores, order } = await openOrder();
    order.updateSettings(sevenAtCarlton);
    expect((await stores.GroupOrderStore.createGroup({ name: "Book club" })).isOk).toBe(true);
    return { order, group: stores.GroupOrderStore, stores };
  }

  test("keeps its restaurant and order type, and only the host can move it to another table", async () => {
    const { order } = await openGroup();
    expect(order).toMatchObject({ context: { type: "GROUP" }, orderType: "DINE_IN", restaurantId: "112" });
    order.setOrderType("PICK_UP");
    order.updateSettings({ restaurantId: "131", tableNumber: "8" });
    expect(order.fulfilmentOrEmpty).toMatchObject({ type: "DINE_IN", restaurantId: "112", tableNumber: "8" });
  });

  test.each([
    { role: "host", change: { orderType: "PICK_UP" }, isOk: false },
    { role: "host", change: { restaurantId: "131" }, isOk: false },
    { role: "host", change: { tableNumber: "8" }, isOk: true },
    { role: "guest", change: { tableNumber: "8" }, isOk: false },
    { role: "guest", change: { tableNumber: " 7" }, isOk: true },
  ] as const)("lets its $role save $change: $isOk", async ({ role, change, isOk }) => {
    const { order, group, stores } = await openGroup();
    if (role === "guest") applySnapshot(group, { ...getSnapshot(group), isHost: false });
    const { restaurantId, ...settings } = { ...sevenAtCarlton, ...change };
    const restaurant = stores.RestaurantStore.getRestaurantById(restaurantId);
    const before = getSnapshot(order);
    expect(order.requestChange({ ...settings, restaurant }).isOk).toBe(isOk);
    expect(getSnapshot(order)).toBe(before);
  });

  test("can't be left for a restaurant's page until it has ended", async () => {
    const { order, group } = await openGroup();
    const before = getSnapshot(order);
    expect(order.switchContext("PRESET", { restaurantId: "131" })).toMatchObject({
      isOk: false,
      reason: "Cannot eject from group context when still in group",
      title: "Unable to change order details while in a group",
      detail: `You'll need to leave or finish the group order "Book club" before changing your order details.`,
    });
    expect(getSnapshot(order)).toBe(before);

    group.reset();
    expect(order).toMatchObject({ context: { type: "GENERAL" }, restaurantId: "112" });
    expect(order.switchContext("PRESET", { restaurantId: "131" }).isOk).toBe(true);
  });

  test("ends with the order", async () => {
    const { order, group } = await openGroup();
    order.reset();
    expect(group.isInGroup).toBe(false);
    expect(order).toMatchObject({ context: { type: "GENERAL" }, orderType: undefined });
  });
});

test("a context whose settings are impossible keeps the order as it was", async () => {
  const { order } = await openOrder();
  order.updateSettings({ orderType: "PICK_UP", restaurantId: "112" });
  const errors: string[] = [];
  const stop = watchLog(({ message }) => errors.push(String(message)));
  expect(order.switchContext("PRESET", { ...sevenAtCarlton, tableNumber: "120" }).isOk).toBe(true);
  stop();
  expect(errors).toEqual(["OrderingContext: Couldn't initialise PRESET context"]);
  expect(order).toMatchObject({ context: { type: "PRESET" }, orderType: "PICK_UP", restaurantId: "112" });
});

test("an unknown context is refused, and an order type without a fulfilment has no settings", async () => {
  const { order } = await openOrder();
  // @ts-expect-error: only a text from outside can be such.
  const refusal = order.switchContext("KIOSK");
  expect(refusal).toMatchObject({ reason: "No value for 'KIOSK'", title: "Unable to change order settings" });
  expect(order.isGeneral).toBe(true);
  expect(order.fieldsFor("DRIVE_THROUGH")).toEqual([]);
});

test("catering is due at the same time of day after the clocks have changed", async () => {
  const { order } = await openOrder();
  const chosen = { cateringPickupDate: "2024-04-08", cateringPickupTime: "2024-04-05T12:30+11:00" };
  order.updateSettings({ orderType: "CATERING", restaurantId: "112", cateringPickupDate: "2024-04-08" });
  expect(order.fulfilmentOrEmpty.cateringPickupDateTime).toBeNull();
  order.updateSettings(chosen);
  expect(order.fulfilment).toMatchObject({
    cateringPickupDateTime: "2024-04-08T02:30:00.000Z",
    formattedCateringOrderTime: ", 12:30 PM",
  });
});
