import { when } from "mobx";
import { getSnapshot } from "mobx-state-tree";
import { aMenuRecord, aProductRecord } from "../../../testing/builders/menu";
import { openTestProduct } from "../../../testing/openTestProduct";

const burger = "1000401";
const burgerMeal = "1000451";
const wrap = "1000411";
const carlton = "112";
const newtown = "131";

/** A valid burger on the product sheet: a new one, or a line between two others. */
async function openBurger({ isEdited = true } = {}) {
  const order = await openTestProduct(burger);
  const { CartStore } = order.stores;
  order.pick("First, choose your protein", "Chicken Thigh");
  order.pick("Then, pick your heat", "Hot");
  order.pick("Extras", "Cheese");
  if (isEdited) {
    order.addLine(wrap);
    order.details.saveToCart();
    order.addLine(wrap);
    await order.details.editOrderItem({ orderItem: CartStore.orderItems[1]! });
  }
  const lines = () => CartStore.orderItems.map(({ id, quantity }) => ({ id, quantity }));
  return { ...order, lines, CartStore };
}

test("an edited line stays one line although the menu was loaded again meanwhile", async () => {
  const { CartStore, details, lines, stores } = await openBurger();
  const [before, edited, after] = lines();
  const { cents } = CartStore.orderItems[1]!.totals;
  details.updateQuantity(2);
  stores.MenuStore.menu?.renew();
  await when(() => CartStore.isInSyncWithMenu);

  details.saveToCart();
  details.saveToCart();
  expect(lines()).toEqual([before, { ...edited, quantity: 2 }, after]);
  expect(CartStore.orderItems[1]?.totals.cents).toBe(2 * cents);
});

test.each([{ isEdited: true }, { isEdited: false }])(
  "once the restaurant has changed, the burger is that of the new one: %j",
  async ({ isEdited }) => {
    const { CartStore, changeSettings, details, lines } = await openBurger({ isEdited });
    const count = lines().length;
    await changeSettings({ restaurantId: carlton });

    details.saveToCart();
    expect(lines()).toHaveLength(isEdited ? count : count + 1);
    const ids = JSON.stringify(getSnapshot(CartStore.subCarts)).match(/PICK_UP-\d+/g);
    expect(new Set(ids)).toEqual(new Set([`PICK_UP-${carlton}`]));
    expect(CartStore.orderItems[isEdited ? 1 : 0]?.options.map(({ name }) => name)).toEqual([
      "Soft White Bun",
      "Chicken Thigh",
      "Hot",
      "Cheese",
    ]);
  },
);

test.each([
  { lacks: "the burger", plu: wrap, isEdited: false },
  { lacks: "what was picked", plu: burger, isEdited: false },
  { lacks: "what was picked", plu: burger, isEdited: true },
])("the guest is told when the new menu lacks $lacks", async ({ plu, isEdited }) => {
  const { CartStore, changeSettings, details, stores } = await openBurger({ isEdited });
  const products = [aProductRecord({ id: `PICK_UP-${newtown}-${plu}` })];
  stores.MenuStore.restoreMenuFromSnapshot(aMenuRecord({ id: `PICK_UP-${newtown}`, products }));
  await changeSettings({ restaurantId: newtown });
  const before = getSnapshot(CartStore.subCarts);

  details.saveToCart();
  expect(getSnapshot(CartStore.subCarts)).toEqual(before);
  expect(stores.AlertsStore.current).toMatchObject({ title: "Please choose again" });
});

test("a line that kept a pick of the menu before is whole again once it is edited, and the guest is told", async () => {
  const { CartStore, changeSettings, details, stores } = await openBurger();
  const products = [burger, wrap].map((plu) => aProductRecord({ id: `PICK_UP-${newtown}-${plu}` }));
  stores.MenuStore.restoreMenuFromSnapshot(aMenuRecord({ id: `PICK_UP-${newtown}`, products }));
  await changeSettings({ restaurantId: newtown });
  const line = CartStore.orderItems[1]!;
  CartStore.updateChoice(line, "Extras", [{ option: `PICK_UP-274-${burger}-extras-2000201` }]);

  await details.editOrderItem({ orderItem: line });
  expect(stores.AlertsStore.current?.body).toMatch(/for your Zesta Burger:\s+Cheese$/);
  details.saveToCart();
  expect(getSnapshot(line.choices)).toEqual({});
});

test("a burger whose meal sells out before it is added opens again with all picks, each at its own price", async () => {
  const { CartStore, details, pick, server, stores, view } = await openBurger({ isEdited: false });
  pick("Add a side", "Coleslaw");
  const drinks = details.product?.correspondingChoice("Drink");
  details.updateChoiceAndMigrate(drinks!.name, drinks!.options[0]!.id);
  expect(details.product?.plu).toBe(burgerMeal);
  server.world.restaurants.find(({ id }) => id === "274")!.soldOut.push(burgerMeal);
  await stores.MenuStore.refreshMenu();
  expect(details.saveToCart()).toBe(false);
  expect(stores.AlertsStore.alerts).toMatchObject([{ title: "Sold Out" }]);

  await view(burger);
  expect(details.saveToCart()).toBe(true);
  const names = CartStore.orderItems[0]?.options.map(({ name }) => name);
  expect(names).toEqual(["Soft White Bun", "Chicken Thigh", "Hot", "Cheese", "Coleslaw", "Cola 375ml"]);
  expect(CartStore.subtotalPrices.cents).toBe(12_95 + 1_50 + 4_95 + 4_25);
});

test("a burger whose details have yet to come can still be opened after its meal was refused as sold out", async () => {
  const { details, getProduct, stores, view } = await openTestProduct(burgerMeal);
  const menu = stores.MenuStore.menu!;
  const records = menu.snapshot.categories.flatMap(({ products }) => products ?? []);
  const [item, meal] = [burger, burgerMeal].map((plu) => records.find(({ id }) => id.endsWith(plu))!);
  const products = [
    { ...item!, choices: [], isDetailedProduct: false },
    { ...meal!, isAvailable: false },
  ];
  menu.update(aMenuRecord({ id: menu.id, products }));
  expect(details.saveToCart()).toBe(false);
  expect(stores.AlertsStore.alerts.map(({ title }) => title)).toEqual(["Sold Out"]);

  await view(burger);
  await when(() => !details.loading);
  expect(getProduct(burger).isDetailedProduct).toBe(true);
});

test("a line that was removed while it was edited is added anew", async () => {
  const { CartStore, details, lines } = await openBurger();
  const [before, edited, after] = lines();
  CartStore.removeOrderItem(edited!);
  expect(lines()).toEqual([before, after]);

  details.saveToCart();
  expect(lines()).toEqual([before, after, { id: expect.not.stringMatching(edited!.id), quantity: 1 }]);
  expect(CartStore.orderItems[2]?.product?.plu).toBe(burger);
});

test("removing takes the edited line out of the cart, and no other", async () => {
  const { details, lines } = await openBurger();
  const [before, , after] = lines();
  details.removeFromCart();
  details.removeFromCart();
  expect(lines()).toEqual([before, after]);
});
