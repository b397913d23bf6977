import { autorun } from "mobx";
import { getRoot, types } from "mobx-state-tree";
import { FeatureFlagStore } from "../src/stores/flags/FeatureFlagStore";
import { PastOrder } from "../src/stores/history/PastOrder";
import { categoriesOnOffer } from "../src/stores/menu/filteredMenu";
import { MenuFields } from "../src/stores/menu/MenuFields";
import { menuCache } from "../src/stores/menu/menuCache";
import { OrderingContextStore } from "../src/stores/ordering/OrderingContextStore";
import type { RootStore } from "../src/stores/RootStore";
import { RestaurantStore } from "../src/stores/restaurants/RestaurantStore";
import { anOrderedItem, aPastOrderRecord } from "../testing/builders/history";
import { aLargeMenu } from "./aLargeMenu";
import { compare } from "./bench";

/** What the orders tab needs of the app's state. */
const stores = types
  .model({
    FeatureFlagStore,
    MenuStore: MenuFields.views(categoriesOnOffer).actions(menuCache),
    OrderingContextStore,
    RestaurantStore,
  })
  .create(
    {
      FeatureFlagStore: { features: { "nutritional-data": true } },
      MenuStore: {},
      OrderingContextStore: {},
      RestaurantStore: {},
    },
    { defaultMenuRestaurantId: "274", logger: { info() {} } },
  );
stores.MenuStore.restoreMenuFromSnapshot(aLargeMenu("PICK_UP-274"));

const shown = createHistory();
show(shown);
compare(
  "time to show 100 past orders once more, to the first time",
  () => tenTimes(() => show(shown)()),
  () => tenTimes(() => show(createHistory())()),
  0.05,
);

compare(
  "time to look through 2,000 past orders that the menu lacks, to as many that it has",
  () => lookThrough(createHistory({ size: 2000, firstPlu: 5_000_000 })),
  () => lookThrough(createHistory({ size: 2000 })),
  1,
);

/** Once takes too little time to measure. */
function tenTimes(run: () => void): void {
  for (let time = 0; time < 10; time += 1) run();
}

/** Draws the orders as a screen does, which keeps what it read until it is closed. */
function show(orders: readonly PastOrder[]): () => void {
  return autorun(() => draw(orders));
}

/** Three products each, with an option for every choice. */
function createHistory({ size = 100, firstPlu = 1_000_000 } = {}): PastOrder[] {
  return Array.from({ length: size }, (_, number) => {
    const orderItems = [0, 1, 2].map((item) =>
      anOrderedItem({
        productId: `${firstPlu + ((number * 3 + item) % 180)}`,
        choices: Array.from({ length: 6 }, (_, choice) => ({
          uuid: `${choice}`,
          plu: `${2_000 + choice}`,
          name: `Option number ${choice}`,
          price: 1,
          quantity: 1,
          isRefundable: true,
        })),
      }),
    );
    return new PastOrder(aPastOrderRecord({ id: `${number}`, orderItems }), getRoot<RootStore>(stores));
  });
}

/** Looks at every order, as the home tab does until it has found enough to order again. */
function lookThrough(orders: readonly PastOrder[]): void {
  autorun(() => {
    for (const order of orders) void [order.isAvailableAtCurrentRestaurant, order.showcaseProduct?.image];
  })();
}

/** Reads what the cards of the orders tab show. */
function draw(orders: readonly PastOrder[]): void {
  for (const order of orders) {
    void [order.productNamesJoined, order.showcaseProduct?.image];
    for (const { formattedKilojoules, price, productChoices } of order.formattedOrderItems) {
      void [formattedKilojoules, price, productChoices.map(({ name }) => name)];
    }
    if (!order.isAvailableAtCurrentRestaurant) throw new Error("The order isn't on the menu");
  }
}
