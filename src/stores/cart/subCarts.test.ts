import { when } from "mobx";
import { getSnapshot } from "mobx-state-tree";
import { aCheckout } from "../../../testing/builders/checkout";
import { openTestOrder } from "../../../testing/openTestOrder";
import { DEFAULT_SUB_CART, DEFAULT_SUB_CART_ID } from "../lines/SubCart";

const burger = "1000401";
const baconBurger = "1000402";

/** A burger of the guest's own, and one of Bo's with bacon. */
async function openWithBo() {
  const order = await openTestOrder();
  const { CartStore } = order.stores;
  order.addLine(burger);
  CartStore.addSubCart({ id: "bo", name: "Bo", orderItems: [{ product: `PICK_UP-274-${baconBurger}` }] });
  const plusOf = (id: string) => CartStore.subCarts.get(id)?.orderItems.map(({ product }) => product?.plu);
  return { ...order, CartStore, plusOf };
}

test("what guests have for breakfast is taken out after eleven, and one notice names them all", async () => {
  const { stores } = await openTestOrder({ now: "2024-03-05T10:58:00+11:00" });
  const { AlertsStore, CartStore } = stores;
  await stores.RestaurantStore.loadRestaurants();
  const addEggs = (name: string) =>
    CartStore.addSubCart({ id: name, name, orderItems: [{ product: "PICK_UP-274-1001402" }] });
  addEggs("Ava");
  expect(CartStore.itemCount).toBe(1);
  jest.setSystemTime(Date.parse("2024-03-05T11:00:01+11:00"));
  addEggs("Bo");
  addEggs("Cleo");
  expect(CartStore.itemCount).toBe(0);
  expect(AlertsStore.alerts).toHaveLength(1);
  const eggs = ["Ava", "Bo", "Cleo"].map((name) => `Chilli Scrambled Eggs (${name})`);
  expect(AlertsStore.current?.body).toMatch(/available until 11:00am/);
  expect(AlertsStore.current?.body.split("\r\n").slice(2)).toEqual(eggs);
});

test("a cart that was emptied comes back whole", async () => {
  const { CartStore } = await openWithBo();
  const before = getSnapshot(CartStore.subCarts);
  CartStore.removeAllSubCarts();
  expect(getSnapshot(CartStore.subCarts)).toEqual({ [DEFAULT_SUB_CART_ID]: DEFAULT_SUB_CART });
  CartStore.undoRemoveAllSubCarts();
  expect(getSnapshot(CartStore.subCarts)).toEqual(before);
  expect(CartStore.removedSubCartIds).toEqual([]);
});

test("what was ordered since a removal is neither lost with the undo nor with another removal", async () => {
  const { addLine, CartStore, plusOf } = await openWithBo();
  CartStore.removeSubCart(DEFAULT_SUB_CART_ID);
  addLine(baconBurger);
  CartStore.removeSubCart(DEFAULT_SUB_CART_ID);
  addLine("1000403");
  CartStore.undoRemoveSubCart(DEFAULT_SUB_CART_ID);
  expect(plusOf(DEFAULT_SUB_CART_ID)).toEqual([burger, baconBurger, "1000403"]);
});

test("what sold out since the removal doesn't come back", async () => {
  const { changeSettings, CartStore, plusOf, server } = await openWithBo();
  CartStore.removeSubCart("bo");
  server.world.restaurants.find(({ id }) => id === "112")?.soldOut.push(baconBurger);
  await changeSettings({ restaurantId: "112" });
  CartStore.undoRemoveSubCart("bo");
  await when(() => CartStore.isInSyncWithMenu);
  expect(plusOf("bo")).toEqual([]);
});

test("nothing is removed or brought back while the order is on its way", () => {
  const removedSubCarts = { bo: { id: "bo", name: "Bo" } };
  const { CartStore } = aCheckout({ cart: { isBeingChecked: true, removedSubCarts } });
  CartStore.removeSubCart(DEFAULT_SUB_CART_ID);
  CartStore.undoRemoveSubCart("bo");
  expect([...CartStore.subCarts.keys()]).toEqual([DEFAULT_SUB_CART_ID]);
  expect(CartStore.itemCount).toBe(1);
});

test("a removed guest stays known, so that the group's next news doesn't bring them back", async () => {
  const { CartStore } = await openWithBo();
  CartStore.removeSubCart("bo");
  CartStore.clearRemovedSubCarts();
  CartStore.undoRemoveAllSubCarts();
  expect([...CartStore.subCarts.keys()]).toEqual([DEFAULT_SUB_CART_ID]);
  expect(CartStore.knownSubCartIds).toEqual([DEFAULT_SUB_CART_ID, "bo"]);
});
