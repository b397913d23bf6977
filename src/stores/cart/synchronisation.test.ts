import { when } from "mobx";
import { getSnapshot } from "mobx-state-tree";
import type { Answer } from "../../../backend/steering";
import { addressInCarlton } from "../../../testing/builders/checkout";
import { aMenuRecord, aProductRecord } from "../../../testing/builders/menu";
import { openTestOrder } from "../../../testing/openTestOrder";
import type { MenuSnapshot } from "../menu/Menu";

const burger = "1000401";
const baconBurger = "1000402";
const breakfastRoll = "1001401";

const carlton = "112";
const newtown = "131";
/** With fewer choices. */
const richmond = "281";

/** In Melbourne. */
const nineOClock = "2026-03-05T09:00:00+11:00";

test("another restaurant's menu keeps what it sells and names the rest", async () => {
  const { addLine, changeSettings, server, stores } = await openTestOrder();
  const { AlertsStore, CartStore } = stores;
  server.world.restaurants.find(({ id }) => id === carlton)?.soldOut.push(baconBurger);
  const kept = addLine(burger, { quantity: 3, notes: "No salt" });
  addLine(baconBurger);

  await changeSettings({ restaurantId: carlton });
  expect([...CartStore.orderItems]).toEqual([kept]);
  expect(getSnapshot(kept)).toMatchObject({
    product: `PICK_UP-${carlton}-${burger}`,
    quantity: 3,
    notes: "No salt",
  });
  expect(AlertsStore.alerts.map((alert) => getSnapshot(alert))).toEqual([
    expect.objectContaining({
      title: "Your order has been updated",
      dismissText: "Return to menu",
      body: [
        "Some items were removed from your cart because they’re not available for pick up from your selected restaurant:",
        "",
        "Bacon + Cheese Burger",
      ].join("\r\n"),
    }),
  ]);
});

test("a dish that was chosen before another restaurant took the order over comes from there", async () => {
  const { changeSettings, stores } = await openTestOrder();
  const { CartStore, MenuStore } = stores;
  const product = MenuStore.menu?.getProductByPlu(burger);
  await changeSettings({ restaurantId: carlton });
  CartStore.addOrderItem({ product });
  expect(CartStore.orderItems.map((line) => line.product?.id)).toEqual([`PICK_UP-${carlton}-${burger}`]);
});

test("cutlery leaves the order of a restaurant that has none, and is named; a meal at a table leaves it ticked", async () => {
  const { changeSettings, server, stores } = await openTestOrder();
  const { AlertsStore, CartStore } = stores;
  server.world.restaurants.find(({ id }) => id === carlton)?.soldOut.push("1001764");
  CartStore.toggleExtra("addCutlery");
  CartStore.toggleExtra("addTomatoSauce");
  CartStore.setAddCutleryAndSauces(CartStore.tickedExtras);

  await changeSettings({ orderType: "DINE_IN", tableNumber: "7" });
  await changeSettings({ orderType: "PICK_UP", restaurantId: "274" });
  expect(CartStore.toOrderInput()).toMatchObject({ addCutlery: true, addTomatoSauce: true });
  expect(AlertsStore.current).toBeNull();

  await changeSettings({ restaurantId: carlton });
  expect(CartStore.toOrderInput()).toMatchObject({ addCutlery: false, addTomatoSauce: true });
  expect(CartStore.tickedExtras).toMatchObject({ addCutlery: false, addTomatoSauce: true });
  expect(AlertsStore.current?.body).toMatch(/selected restaurant:\r\n\r\nCutlery$/);
});

test("a line that is being edited while the menu is loaded again isn't charged twice", async () => {
  const { addLine, stores } = await openTestOrder();
  const { AlertsStore, CartStore, MenuStore } = stores;
  const edited = getSnapshot(addLine(burger));

  MenuStore.menu?.renew();
  await when(() => CartStore.isInSyncWithMenu);
  CartStore.spliceOrderItemById(edited.id, { ...edited, quantity: 2 });
  expect(CartStore.orderItems.map((line) => getSnapshot(line))).toEqual([{ ...edited, quantity: 2 }]);
  expect(AlertsStore.current).toBeNull();
});

test("a line keeps its picks on a menu that comes without options", async () => {
  const { addLine, changeSettings, server, stores } = await openTestOrder();
  const { AlertsStore, CartStore, MenuStore } = stores;
  addLine(burger, { choices: { "Add a side": [{ option: `PICK_UP-274-${burger}-side-1000701` }] } });

  const { categories }: MenuSnapshot = JSON.parse(
    JSON.stringify(MenuStore.menu?.snapshot).replaceAll("PICK_UP-274", `PICK_UP-${carlton}`),
  );
  const withoutOptions = categories.map((category) => ({
    ...category,
    products: category.products?.map((product) => ({ ...product, isDetailedProduct: false, choices: [] })),
  }));
  server.answerNext("getMenu", { data: { menu: { id: `PICK_UP-${carlton}`, categories: withoutOptions } } });
  await changeSettings({ restaurantId: carlton });
  expect(CartStore.orderItems[0]?.options).toMatchObject([
    { id: `PICK_UP-${carlton}-${burger}-side-1000701` },
  ]);
  expect(AlertsStore.current).toBeNull();
});

test("a line goes when what was picked for it has left the menu, and doesn't bar the order", async () => {
  const { addLine, stores } = await openTestOrder();
  const { AlertsStore, CartStore, MenuStore } = stores;
  const chips = `PICK_UP-274-${burger}-side-1000701`;
  addLine(burger, { choices: { "Add a side": [{ option: chips }] } });
  const kept = addLine(burger, { choices: { "Add a side": [{ option: chips, quantity: 0 }] } });

  const { categories } = MenuStore.menu!.snapshot;
  const withoutSides = categories.map((category) => ({
    ...category,
    products: category.products?.map((product) => ({ ...product, choices: [] })),
  }));
  MenuStore.restoreMenuFromSnapshot({ id: "PICK_UP-274", categories: withoutSides });
  expect([...CartStore.orderItems]).toEqual([kept]);
  expect(CartStore.isInSyncWithMenu).toBe(true);
  expect(AlertsStore.current?.body).toMatch(/\r\nClassic Burger$/);
});

test("a line goes when another restaurant lacks what was picked for it", async () => {
  const { addLine, changeSettings, stores } = await openTestOrder({ restaurantId: carlton });
  const { AlertsStore, CartStore, MenuStore } = stores;
  const { snapshot } = MenuStore.menu!;
  const withOtherChips = JSON.stringify(snapshot)
    .replaceAll("1000701", "1000799")
    .replaceAll("Regular Chips", "Wedges");
  await changeSettings({ restaurantId: "274" });
  MenuStore.restoreMenuFromSnapshot(JSON.parse(withOtherChips));
  addLine(burger, { choices: { "Add a side": [{ option: `PICK_UP-274-${burger}-side-1000701` }] } });
  const kept = addLine(burger, { choices: { Extras: [{ option: `PICK_UP-274-${burger}-extras-2000201` }] } });

  await changeSettings({ restaurantId: carlton });
  expect(CartStore.orderItems.map(({ id }) => id)).toEqual([kept.id]);
  expect(AlertsStore.current?.body).toMatch(/\r\nClassic Burger: Regular Chips$/);
});

test.each([
  { restaurant: "takes nothing off", choice: "remove", plu: "2000303", name: "No Mayonnaise" },
  { restaurant: "has no barbecue sauce", choice: "basting", plu: "2000005", name: "BBQ" },
])("a line goes when another restaurant $restaurant", async ({ choice, name, plu }) => {
  const { addLine, changeSettings, stores } = await openTestOrder();
  const title = stores.MenuStore.menu
    ?.getProductByPlu(burger)
    ?.choices.find(({ id }) => id.endsWith(choice))?.name;
  addLine(burger, { choices: { [title ?? ""]: [{ option: `PICK_UP-274-${burger}-${choice}-${plu}` }] } });
  const kept = addLine(burger);

  await changeSettings({ restaurantId: richmond });
  expect([...stores.CartStore.orderItems]).toEqual([kept]);
  expect(stores.AlertsStore.current?.body.split("\r\n").at(-1)).toBe(`Classic Burger: ${name}`);
});

test("a line goes when another restaurant takes off fewer things", async () => {
  const { addLine, changeSettings, stores } = await openTestOrder();
  const { AlertsStore, CartStore, MenuStore } = stores;
  const removals = ["2000302", "2000303"].map((plu) => ({ option: `PICK_UP-274-${burger}-remove-${plu}` }));
  addLine(burger, { choices: { "Remove items": removals } });
  const kept = addLine(burger, { choices: { "Remove items": removals.slice(1) } });

  const { categories }: MenuSnapshot = JSON.parse(
    JSON.stringify(MenuStore.menu?.snapshot).replaceAll("PICK_UP-274", `PICK_UP-${carlton}`),
  );
  for (const product of categories.flatMap((category) => category.products ?? [])) {
    product.choices = product.choices?.map((choice) => ({ ...choice, maximumOptionLimit: 1 }));
  }
  MenuStore.restoreMenuFromSnapshot({ id: `PICK_UP-${carlton}`, categories });
  await changeSettings({ restaurantId: carlton });
  expect([...CartStore.orderItems]).toEqual([kept]);
  expect(AlertsStore.current?.body).toMatch(/\r\nClassic Burger: No Mayonnaise$/);
});

describe("a menu whose products are still being loaded", () => {
  /** Changes to Carlton, whose menu names the burger without holding it, and sells nothing else in the cart. */
  async function openWaiting(answer?: Answer) {
    const order = await openTestOrder();
    const { CartStore, MenuStore, OrderingContextStore } = order.stores;
    order.addLine(burger);
    order.addLine(baconBurger);
    const menuId = `PICK_UP-${carlton}`;
    const coffee = aProductRecord({ id: `${menuId}-1`, otherSizes: [`${menuId}-${burger}`] });
    MenuStore.restoreMenuFromSnapshot(aMenuRecord({ id: menuId, products: [coffee] }));
    const { asked, release } = order.server.holdNext("getProduct", answer);
    OrderingContextStore.updateSettings({ restaurantId: carlton });
    await asked;
    const productIds = () => CartStore.orderItems.map((line) => getSnapshot(line).product);
    return { ...order, menuId, productIds, release, CartStore, MenuStore };
  }

  test("takes nothing away once the guest is elsewhere", async () => {
    const { changeSettings, CartStore, MenuStore, productIds, release, server, stores } = await openWaiting();
    await changeSettings({ restaurantId: newtown });
    release();
    await when(() => !!MenuStore.getLoadedProduct(`PICK_UP-${carlton}-${burger}`));
    await new Promise(setImmediate);
    expect(server.received("getProduct")).toHaveLength(1);
    expect(productIds()).toEqual([burger, baconBurger].map((plu) => `PICK_UP-${newtown}-${plu}`));
    expect(CartStore.isInSyncWithMenu).toBe(true);
    expect(stores.AlertsStore.current).toBeNull();
  });

  test("keeps what the guest does meanwhile", async () => {
    const { addLine, CartStore, menuId, productIds, release } = await openWaiting();
    addLine("1");
    CartStore.incrementOrderItem(CartStore.orderItems[0]!);
    release();
    await when(() => CartStore.isInSyncWithMenu);
    expect(productIds()).toEqual([`${menuId}-${burger}`, `${menuId}-1`]);
    expect(CartStore.itemCount).toBe(3);
  });

  test("does without those that can't be loaded", async () => {
    const { CartStore, productIds, release, stores } = await openWaiting({
      errors: [{ message: "Out of order" }],
    });
    release();
    await when(() => CartStore.isInSyncWithMenu);
    expect(productIds()).toEqual([]);
    expect(stores.AlertsStore.current?.body).toMatch(/Classic Burger\r\nBacon \+ Cheese Burger$/);
  });
});

test.each([
  { order: "a pick-up in the afternoon", menuType: "", alert: "Your order has been changed" },
  { order: "a pick-up in the afternoon, which serves it too", menuType: "", isSnack: true },
  { order: "catering", menuType: "catering", alert: undefined },
])("breakfast in $order: $alert", async ({ menuType, isSnack, alert }) => {
  const { addLine, changeSettings, stores } = await openTestOrder({ now: nineOClock });
  const { AlertsStore, CartStore, MenuStore } = stores;
  await stores.RestaurantStore.loadRestaurants();
  const { categories, ...menu } = MenuStore.menu!.snapshot;
  const snacks = categories
    .filter(({ handle }) => isSnack && handle === "breakfast")
    .map((breakfast) => ({
      ...breakfast,
      handle: "snacks",
      daypart: { startTime: "11:00", endTime: "17:00" },
    }));
  MenuStore.restoreMenuFromSnapshot({ ...menu, categories: [...categories, ...snacks] });
  addLine(breakfastRoll);
  MenuStore.setMenuType(menuType);

  await changeSettings({ schedule: "SCHEDULED", time: "2026-03-05T15:00:00+11:00" });
  expect(CartStore.orderItems).toHaveLength(alert ? 0 : 1);
  expect(AlertsStore.current?.title).toBe(alert);
  if (!alert) return;
  expect(AlertsStore.current).toMatchObject({
    dismissText: "OKAY",
    body: [
      "Some items were removed from your cart because they're no longer available (available until 11:00am):",
      "",
      "Bacon + Egg Roll",
    ].join("\r\n"),
  });
});

test("a beer at a Western Australian table can't be taken away", async () => {
  const { addLine, changeSettings, stores } = await openTestOrder({
    orderType: "DINE_IN",
    restaurantId: "201",
  });
  const { AlertsStore, CartStore, MenuStore, ProductDetailsState } = stores;
  await stores.RestaurantStore.loadRestaurants();
  addLine("1001202");
  const kept = addLine(burger);

  await changeSettings({ orderType: "PICK_UP", restaurantId: "201" });
  expect([...CartStore.orderItems]).toEqual([kept]);
  expect(AlertsStore.current?.body).toMatch(/not available for pick up .*\r\nPale Ale 330ml$/s);

  await ProductDetailsState.viewProduct({ product: MenuStore.getProductByPartialId("1001202")! });
  expect(ProductDetailsState.saveToCart()).toBe(false);
  expect(AlertsStore.current?.body).toMatch(/^Pale Ale 330ml isn’t available for pick up/);
});

test.each([
  { flag: "purchase-alcohol", plu: "1001202", name: "Pale Ale 330ml" },
  { flag: "build-your-own-category", plu: "1000866", name: "Build Your Own Burger" },
] as const)(
  "once $flag is turned off, $name leaves the order before it is paid",
  async ({ flag, plu, name }) => {
    const { addLine, stores } = await openTestOrder();
    const { AlertsStore, CartStore, FeatureFlagStore } = stores;
    addLine(plu);
    const kept = addLine(burger);
    expect(CartStore.dropOffSale()).toBe(true);

    FeatureFlagStore.setServerSideFeatureFlags({ ...FeatureFlagStore.featureFlags, [flag]: false });
    expect(CartStore.dropOffSale()).toBe(false);
    expect([...CartStore.orderItems]).toEqual([kept]);
    expect(AlertsStore.current?.body).toMatch(new RegExp(`not available .*\\r\\n${name}$`, "s"));
  },
);

test("breakfast that was chosen in time is refused once it is over", async () => {
  const { stores } = await openTestOrder({ now: nineOClock });
  const { AlertsStore, CartStore, MenuStore, ProductDetailsState } = stores;
  await stores.RestaurantStore.loadRestaurants();
  await ProductDetailsState.viewProduct({ product: MenuStore.getProductByPartialId(breakfastRoll)! });

  jest.setSystemTime(new Date("2026-03-05T11:02:00+11:00"));
  expect(ProductDetailsState.saveToCart()).toBe(false);
  expect(CartStore.orderItems).toHaveLength(0);
  expect(AlertsStore.current?.body).toMatch(/\(available until 11:00am\):\s+Bacon \+ Egg Roll$/);
});

test("a delivery loses nothing while no restaurant delivers", async () => {
  const { addLine, changeSettings, server, stores } = await openTestOrder({
    now: "2026-03-05T12:00:00+11:00",
  });
  const { CartStore, DeliveryStore, OrderingContextStore, RestaurantStore } = stores;
  await RestaurantStore.loadRestaurants();
  await DeliveryStore.setDeliveryAddress(addressInCarlton);
  await changeSettings({ orderType: "DELIVERY" });
  // The restaurant whose menu the guest sees without another is out of it.
  const bites = addLine("1000207", { quantity: 10 });
  await when(() => CartStore.surpriseAndDelightIsEligible);
  CartStore.setSelectedGiftPlu("1000901");

  const pressMore = async () => {
    CartStore.incrementOrderItem(bites);
    await when(() => !DeliveryStore.loading);
  };
  const tooLate = { message: "No", extensions: { code: "OUTSIDE_DELIVERY_HOURS" } };
  server.answerNext("DeliveryEstimate", { errors: [tooLate] });
  await pressMore();
  expect(OrderingContextStore.restaurantId).toBeUndefined();
  expect(CartStore).toMatchObject({ isInSyncWithMenu: false, itemCount: 11, selectedGiftPlu: "1000901" });

  await pressMore();
  expect(CartStore).toMatchObject({ isInSyncWithMenu: true, itemCount: 12, selectedGiftPlu: "1000901" });
});
