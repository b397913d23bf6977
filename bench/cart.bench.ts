/*
 * Compares how long a hundred quantity changes take in a cart of 50 lines and in one of 5, on the
 * real stores but without a server or a screen. An observer in `openCart` reads the order input
 * and the total after each change, so a press also pays for what these recompute. The timers are
 * mocked before the stores are created.
 */
import { mock } from "node:test";
import { autorun } from "mobx";
import { initialState, RootStore } from "../src/stores/RootStore";
import { aLargeMenu } from "./aLargeMenu";
import { compare } from "./bench";

const menu = aLargeMenu("PICK_UP-274");
const products = menu.categories.flatMap((category) => category.products ?? []);

// What the stores do by the clock would keep the bench from ending.
mock.timers.enable({ apis: ["setInterval", "setTimeout"] });

const largeCart = openCart(50);
const smallCart = openCart(5);

compare(
  "time until totals and order input follow a quantity, in a cart of 50 lines to one of 5",
  largeCart,
  smallCart,
  4,
);

/** Gives what changes a quantity a hundred times in a cart that is on screen. */
function openCart(size: number): () => void {
  const stores = RootStore.create(initialState, {
    analytics: { track: () => {} },
    // Never settles, so no answer can change the stores during a run.
    getApiClient: () => new Promise(() => {}),
    localStorage: { getItem: async () => null, setItem: async () => {} },
    logger: { error: () => {}, info: () => {}, log: () => {}, warn: () => {} },
  });
  const { CartStore, MenuStore, OrderingContextStore } = stores;
  MenuStore.restoreMenuFromSnapshot(menu);
  OrderingContextStore.updateSettings({ orderType: "PICK_UP", restaurantId: "274" });
  for (const { choices = [], id } of products.slice(0, size)) {
    const picks = choices.map(({ name, options = [] }) => [name, [{ option: options[0]?.id }]]);
    CartStore.addOrderItem({ product: id, choices: Object.fromEntries(picks) });
  }

  let shown = 0;
  // Runs at once and again within each change, so `shown` is up to date when the press returns.
  autorun(() => {
    const ordered = CartStore.toOrderInput()?.orderItems.length;
    if (ordered !== size) throw new Error(`${ordered} of ${size} lines are ordered`);
    shown = CartStore.totalPrices.cents;
  });
  const [line] = CartStore.orderItems;
  if (!line) throw new Error("The cart is empty");
  return () => {
    for (let press = 0; press < 100; press += 1) {
      const before = shown;
      // Fifty steps up and fifty down alternate, so each run leaves the quantity as it found it.
      if (press % 2) CartStore.decrementOrderItem(line);
      else CartStore.incrementOrderItem(line);
      if (shown === before) throw new Error("The total doesn't follow");
    }
  };
}
