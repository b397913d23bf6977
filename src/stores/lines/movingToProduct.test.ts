/*
 * Moves a line of two burgers to other products and checks what becomes of its picks. The first
 * group looks at the snapshots that `migrateTo` returns, and applies them to the cart where the
 * live line matters; the second changes the line in place. The products differ in option ids, in
 * room and in the choices they have, so that each way of finding or losing a counterpart comes up.
 * Warnings are gathered from the log anew for each test.
 */
import { applySnapshot, getSnapshot } from "mobx-state-tree";
import { watchLog } from "@/services/logger";
import { aChoiceRecord, anOptionRecord, aProductRecord } from "../../../testing/builders/menu";
import { anOrder } from "../../../testing/builders/orders";
import type { OrderItemSnapshot } from "./OrderItemFields";
import { DEFAULT_SUB_CART_ID } from "./SubCart";

const chips = anOptionRecord({ id: "burger-chips", name: "Chips", plu: "2001" });
/**
 * Its PLU ends the id of the corn that is sold alone, which is how an overflowing side finds its
 * own product.
 */
const corn = anOptionRecord({ id: "burger-corn", name: "Corn", plu: "2002" });
const burger = aProductRecord({
  id: "PICK_UP-274-1001",
  name: "Burger",
  choices: [
    aChoiceRecord({ name: "Add a side", maximumOptionLimit: 2, options: [chips, corn] }),
    aChoiceRecord({ name: "Basting", options: [anOptionRecord({ id: "hot", name: "Hot", plu: "3001" })] }),
  ],
});
/** It has room for one side, knows corn by another code, and asks for no basting. */
const meal = aProductRecord({
  id: "PICK_UP-274-1002",
  name: "Burger Meal",
  choices: [
    aChoiceRecord({
      name: "Pick a side",
      defaultSelectedOptions: ["meal-corn"],
      options: [
        { ...chips, id: "meal-chips" },
        { ...corn, id: "meal-corn", plu: "2999" },
      ],
    }),
  ],
});
const cornAlone = aProductRecord({ id: "PICK_UP-274-2002", name: "Corn" });

let warnings: unknown[];
/**
 * Set by `beforeEach` and called by `afterEach`. A listener left behind would push the next test's
 * warnings a second time.
 */
let stopWatching: () => void;

beforeEach(() => {
  warnings = [];
  stopWatching = watchLog(({ level, message }) => level === "warn" && warnings.push(message));
});

afterEach(() => stopWatching());

/** A line of two burgers, and another product of its menu. */
function aBurgerAnd(
  productId: string,
  choices: OrderItemSnapshot["choices"],
  products = [burger, meal, cornAlone],
) {
  // It names no product: the tests count on it being on the first of `products`. The notes and the
  // reorder mark are there to show what a move keeps.
  const line = { choices, quantity: 2, notes: "No salt", isReorderItem: true };
  const { CartStore, MenuStore } = anOrder([line], { menu: { products } });
  const { orderItems } = CartStore.subCarts.get(DEFAULT_SUB_CART_ID)!;
  // The product comes from the same store as the line, since moving needs the model's methods,
  // which a plain record lacks.
  return { orderItems, orderItem: orderItems[0]!, product: MenuStore.getLoadedProduct(productId)! };
}

describe("when the menu has changed", () => {
  test("a line stays the one that the guest may be editing", () => {
    const { orderItems, orderItem, product } = aBurgerAnd(burger.id, {
      "Add a side": [{ option: chips.id, quantity: 3 }],
    });
    // A snapshot doesn't change along with the line, so it can still be compared after the move.
    const before = getSnapshot(orderItem);

    // The first snapshot carries the line's id, by which mobx-state-tree updates the existing line
    // instead of putting a new one in its place.
    applySnapshot(orderItems, orderItem.migrateTo(product));
    expect([...orderItems]).toEqual([orderItem]);
    // The three portions are one pick, and the limit of two counts picks, so they stay whole. The
    // reorder mark goes because `migrateTo` doesn't pass it on.
    expect(getSnapshot(orderItem)).toEqual({ ...before, isReorderItem: false });
  });

  test.each([
    { sold: true, overflow: [{ product: cornAlone.id, quantity: 2 }], warnings: [] },
    {
      sold: false,
      overflow: [],
      warnings: [
        "No corresponding overflow product for option Corn(burger-corn) from product Burger(PICK_UP-274-1001)",
      ],
    },
  ])(
    "a side too many becomes a line of its own if it is sold alone: $sold",
    ({ sold, overflow, warnings: expected }) => {
      const sides = [{ option: chips.id }, { option: corn.id }];
      // Without corn on the menu by itself, the second side has nowhere to go and is dropped with
      // a warning.
      const products = sold ? [burger, meal, cornAlone] : [burger, meal];
      const { orderItem, product } = aBurgerAnd(meal.id, { "Add a side": sides }, products);

      const [main, ...others] = orderItem.migrateTo(product);
      // Matched in part, because the line also has an id that the test doesn't know.
      expect(main).toMatchObject({
        product: meal.id,
        quantity: 2,
        notes: "No salt",
        choices: { "Pick a side": [{ option: "meal-chips", quantity: 1 }] },
      });
      // The overflowing corn multiplies the line's quantity by its own: 2 × 1 = 2.
      expect(others).toEqual(overflow);
      expect(warnings).toEqual(expected);
    },
  );

  test("a side that was taken back comes along nowhere", () => {
    // The corn at 0 stands first on purpose. If the limit of one were applied before such picks
    // are dropped, it would take the only place and push the chips out.
    const sides = [{ option: corn.id, quantity: 0 }, { option: chips.id }];
    const { orderItem, product } = aBurgerAnd(meal.id, { "Add a side": sides });
    expect(orderItem.migrateTo(product)).toMatchObject([
      { choices: { "Pick a side": [{ option: "meal-chips", quantity: 1 }] } },
    ]);
  });

  test("a pick that has left the menu stays, for the line to tell that it lacks something", () => {
    const { orderItems, orderItem, product } = aBurgerAnd(burger.id, { "Add a side": [{ option: "salad" }] });
    applySnapshot(orderItems, orderItem.migrateTo(product));
    // The unknown id is passed on as it was. Had the pick been dropped, the line would look
    // complete.
    expect(orderItem.isOnMenu).toBe(false);
  });

  test("two choices of one kind keep what is picked in each", () => {
    // Both choices offer the same tastes with the same PLUs, so only the titles tell them apart.
    // If both went to one choice, the second would overwrite the first.
    const bastings = ["Whole Chicken Basting", "Thighs Basting"].map((name) =>
      aChoiceRecord({
        name,
        options: ["Hot", "Mild"].map((taste) =>
          anOptionRecord({ id: `${name} ${taste}`, name: taste, plu: taste }),
        ),
      }),
    );
    const platter = aProductRecord({ choices: bastings });
    const choices = {
      "Whole Chicken Basting": [{ option: "Whole Chicken Basting Hot", quantity: 1 }],
      "Thighs Basting": [{ option: "Thighs Basting Mild", quantity: 1 }],
    };
    const { orderItem, product } = aBurgerAnd(platter.id, choices, [platter]);
    expect(orderItem.migrateTo(product)).toMatchObject([{ choices }]);
  });
});

describe("while it is customised", () => {
  test("a line takes its picks along to another product", () => {
    // Two picks for a choice with room for one: `migrateToProduct` takes over both, where
    // `migrateTo` would make the second a line of its own.
    const sides = [{ option: chips.id, quantity: 2 }, { option: corn.id }];
    const { orderItem, product } = aBurgerAnd(meal.id, { "Add a side": sides, Basting: [{ option: "hot" }] });
    const before = getSnapshot(orderItem);

    orderItem.migrateToProduct(product);
    expect(getSnapshot(orderItem)).toEqual({
      ...before,
      product: meal.id,
      choices: {
        "Pick a side": [
          { option: "meal-chips", quantity: 2 },
          { option: "meal-corn", quantity: 1 },
        ],
      },
    });
    // A missing choice is reported once as a whole, not for each of its picks.
    expect(warnings).toEqual([
      "No Basting choice found when migrating from Burger (PICK_UP-274-1001) to Burger Meal (PICK_UP-274-1002)",
    ]);
  });

  test("it can start again with what the other product has picked at first", () => {
    const { orderItem, product } = aBurgerAnd(meal.id, { "Add a side": [{ option: chips.id }] });
    orderItem.resetToProduct(product);
    // The chips give way to the meal's own default, corn, while the quantity of the line stays at
    // 2.
    expect(getSnapshot(orderItem)).toMatchObject({
      product: meal.id,
      quantity: 2,
      choices: { "Pick a side": [{ option: "meal-corn", quantity: 1 }] },
    });
  });
});
