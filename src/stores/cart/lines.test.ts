/*
 * Runs the cart's line actions against a full set of stores and checks the lines, alerts and
 * analytics that result. Most tests start from a cart with two parts, the guest's own and another
 * guest's, because lines are looked up across both while new ones go into the guest's own. Picks
 * are written as full option ids under the name of their choice.
 */
import { autorun } from "mobx";
import { getSnapshot } from "mobx-state-tree";
import { openTestOrder } from "../../../testing/openTestOrder";
import { watchLog } from "../../services/logger";

const burger = "1000401";
const side = "Add a side";
const chips = { option: `PICK_UP-274-${burger}-side-1000701`, quantity: 1 };
const mash = { option: `PICK_UP-274-${burger}-side-1000714`, quantity: 1 };

/** Two burgers of the guest's own, and a line of somebody else at the table. */
async function openWithGuest() {
  const order = await openTestOrder();
  const { CartStore } = order.stores;
  const own = order.addLine(burger, { quantity: 2 });
  // The guest's own part already exists by now, since a line was added to it, so countById lists
  // the guest's own lines before this one.
  CartStore.addSubCart({ id: "bo", name: "Bo", orderItems: [{ id: "bos", product: "PICK_UP-274-1000402" }] });
  const countById = () => CartStore.orderItems.map(({ id, quantity }) => [id, quantity]);
  return { ...order, CartStore, own, countById };
}

// The alert names just the parts that are sold out, the product ahead of its picks. An available
// burger with sold-out mash is refused as a whole, yet only the mash is named.
test.each([
  { case: "a side", plu: burger, picks: [mash], names: ["Mashed Potato"] },
  { case: "the product", plu: "1000207", picks: [], names: ["Thigh Bites"] },
  { case: "product and side", plu: "1000207", picks: [mash], names: ["Thigh Bites", "Mashed Potato"] },
])("with $case sold out, nothing is added and the guest is told", async ({ plu, picks, names }) => {
  const { CartStore, AlertsStore } = (await openTestOrder()).stores;
  CartStore.addOrderItem({ product: `PICK_UP-274-${plu}`, choices: { [side]: picks } });
  expect(CartStore.orderItems).toHaveLength(0);
  expect(AlertsStore.current).toMatchObject({
    title: "Sold Out",
    dismissText: "Return to menu",
    body: [
      "Some items haven't been to added to your cart because they are sold out from your selected restaurant:",
      "",
      ...names,
    ].join("\r\n"),
  });
});

// A pick with quantity 0 is skipped when availability is checked, so the mash doesn't matter and
// the line goes in with the chips.
test("a sold-out side that was taken back keeps nothing from being ordered", async () => {
  const { addLine } = await openTestOrder();
  expect(addLine(burger, { choices: { [side]: [{ ...mash, quantity: 0 }, chips] } }).drinks).toEqual([]);
});

test("the same again is a line of its own in the guest's own part", async () => {
  const { CartStore, own, countById } = await openWithGuest();
  const reports: unknown[] = [];
  const stopWatching = watchLog(({ message, data }) => reports.push([message, data]));
  // The snapshot still carries the id of the first line. The cart drops it and the new line gets
  // its own, without which later lookups by id would find only the first of the two.
  CartStore.addOrderItems([{ ...getSnapshot(own), isUpsellItem: true }]);
  stopWatching();

  const [, added] = CartStore.orderItems;
  expect(countById()).toEqual([
    [own.id, 2],
    [added?.id, 2],
    ["bos", 1],
  ]);
  expect(added?.id).not.toBe(own.id);
  expect(added?.isUpsellItem).toBe(true);
  expect(reports).toContainEqual([
    "Analytics: Product Added",
    expect.objectContaining({ product_id: burger }),
  ]);
  expect(CartStore.getFunnelDuration("add_to_cart", "add_to_cart")).toBe(0);
});

// Three presses take the guest's line from 2 to 1 and then leave it there. The other guest's line
// goes from 1 to 2, as the lookup isn't limited to the guest's own part.
test("quantities change in every part of the cart, but don't fall below one", async () => {
  const { CartStore, own, countById } = await openWithGuest();
  CartStore.incrementOrderItem({ id: "bos" });
  for (let press = 0; press < 3; press += 1) CartStore.decrementOrderItem(own);
  expect(countById()).toEqual([
    [own.id, 1],
    ["bos", 2],
  ]);
});

test("a line is removed once, from wherever it is", async () => {
  const { CartStore, own, countById } = await openWithGuest();
  const reports: unknown[] = [];
  const stopWatching = watchLog(({ message }) => reports.push(message));
  CartStore.removeOrderItem({ id: "bos" });
  // By now the id is no longer held, so this call returns before it reports anything.
  CartStore.removeOrderItem({ id: "bos" });
  stopWatching();
  expect(countById()).toEqual([[own.id, 2]]);
  expect(reports.filter((message) => message === "Analytics: Product Removed")).toHaveLength(1);
});

test("an edited line stays the same line, in its place", async () => {
  const { addLine, CartStore, own, countById } = await openWithGuest();
  const next = addLine("1000402");
  // The snapshot is applied to the line that is already there, so `own` stays valid and shows the
  // new values below. The id "gone" matches no line and must not add one.
  CartStore.spliceOrderItemById(own.id, { ...getSnapshot(own), quantity: 5, choices: { [side]: [chips] } });
  CartStore.spliceOrderItemById("gone", { ...getSnapshot(own), id: "gone" });
  expect(countById()).toEqual([
    [own.id, 5],
    [next.id, 1],
    ["bos", 1],
  ]);
  expect(own.options.map(({ name }) => name)).toEqual(["Regular Chips"]);
});

test("a line is drawn again only when it has changed itself", async () => {
  const { CartStore, own } = await openWithGuest();
  const drawn: string[] = [];
  // Each autorun runs once when it is created, which gives the first two entries, and again only
  // when something that it read has changed.
  const stopDrawing = CartStore.orderItems.map((line) =>
    autorun(() => {
      void [line.totals, line.orderInput];
      drawn.push(line.id);
    }),
  );
  CartStore.incrementOrderItem(own);
  // Applying a line's own current snapshot changes no value, so it causes no further drawing. The
  // third entry comes from the increment alone.
  CartStore.spliceOrderItemById(own.id, getSnapshot(own));
  for (const stop of stopDrawing) stop();
  expect(drawn).toEqual([own.id, "bos", own.id]);
});

test("an extra joins those already picked", async () => {
  const { addLine, stores } = await openTestOrder();
  const extra = (plu: string) => ({ option: `PICK_UP-274-${burger}-extras-${plu}` });
  const line = addLine(burger, { choices: { Extras: [{ ...extra("2000201"), quantity: 2 }] } });
  // updateChoice replaces the whole list of picks, so those already there have to be handed in
  // along with the new one. The bacon is given without a quantity and counts as 1.
  stores.CartStore.updateChoice(line, "Extras", [...line.picks, extra("2000202")]);
  expect(line.picks.map(({ option, quantity }) => [option?.name, quantity])).toEqual([
    ["Cheese", 2],
    ["Bacon", 1],
  ]);
});
