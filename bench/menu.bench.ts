import { autorun, runInAction } from "mobx";
import { getRoot, types } from "mobx-state-tree";
import { FeatureFlagStore } from "../src/stores/flags/FeatureFlagStore";
import {
  DietaryPreferencesStore,
  dietaryPreferencesStoreInitial,
} from "../src/stores/menu/DietaryPreferencesStore";
import { categoriesOnOffer, filteredMenu } from "../src/stores/menu/filteredMenu";
import { Menu, type MenuRecord, type ProductCategory } from "../src/stores/menu/Menu";
import { MenuFields } from "../src/stores/menu/MenuFields";
import { menuCache } from "../src/stores/menu/menuCache";
import { OrderingContextStore } from "../src/stores/ordering/OrderingContextStore";
import type { RootStore } from "../src/stores/RootStore";
import { RestaurantStore } from "../src/stores/restaurants/RestaurantStore";
import { aLargeMenu } from "./aLargeMenu";
import { compare, memory } from "./bench";

/** What the menu screen needs of the app's state. */
const Stores = types.model({
  DietaryPreferencesStore,
  FeatureFlagStore,
  MenuStore: MenuFields.views(categoriesOnOffer).views(filteredMenu).actions(menuCache),
  OrderingContextStore,
  RestaurantStore,
});

const APP_VERSION = "1.0.0";
const answer = JSON.stringify(aLargeMenu("PICK_UP-274"));
const parse = (): MenuRecord => JSON.parse(answer);
const parsed = parse();

compare("time until 20 products of a new menu can be drawn, to parsing it", () => takeIn(parsed), parse, 1);

const withNineMenus = openStores();
for (let number = 1; number <= 9; number += 1) {
  const menu = new Menu({ ...parsed, id: `PICK_UP-${number}` }, getRoot<RootStore>(withNineMenus));
  withNineMenus.MenuStore.menus.set(menu.id, menu);
  drawFirstProducts(menu.categories);
}
const takeInTenth = () => {
  runInAction(() => withNineMenus.MenuStore.menus.delete(parsed.id));
  takeIn(parsed, withNineMenus);
};
compare("the same for the tenth menu", takeInTenth, parse, 1);

compare("memory that the menu keeps then, to its parsed answer", () => takeIn(parse()), parse, 1.3, memory);

const restore = async () => {
  const stores = openStores();
  await stores.MenuStore.restoreMenuCache();
  if (!stores.MenuStore.menu) throw new Error("The menu wasn't restored");
};
compare("time to restore the menu kept on the device, to parsing it", restore, parse, 1.2);

const shown = takeIn(parsed);
autorun(() => drawFirstProducts(shown.MenuStore.filteredMenu?.categories));
const switchVegan = () => {
  const { saveDietaryPreferences, vegan } = shown.DietaryPreferencesStore;
  saveDietaryPreferences({ vegan: vegan === "YES" ? "NO" : "YES" });
};
compare("time to filter the menu after a dietary switch, to parsing it", switchVegan, parse, 0.2);

function openStores() {
  return Stores.create(
    {
      DietaryPreferencesStore: dietaryPreferencesStoreInitial,
      FeatureFlagStore: { features: { "dietary-preferences": true, "nutritional-data": true } },
      MenuStore: {},
      OrderingContextStore: {},
      RestaurantStore: {},
    },
    {
      defaultMenuRestaurantId: "274",
      getAppVersionLabel: async () => ({ short: APP_VERSION }),
      localStorage: { getItem: async () => ({ data: parse(), appVersion: APP_VERSION }) },
    },
  );
}

function takeIn(menu: MenuRecord, stores = openStores()) {
  stores.MenuStore.restoreMenuFromSnapshot(menu);
  drawFirstProducts(stores.MenuStore.filteredMenu?.categories);
  return stores;
}

/** Reads what the menu's tiles show. */
function drawFirstProducts(categories: readonly ProductCategory[] = []): void {
  const products = categories.flatMap((category) => category.products);
  for (const product of products.slice(0, 20)) {
    void [
      product.groupName ?? product.name,
      product.prices.formattedPrice,
      product.resolvedImage,
      product.formattedKilojoules,
      product.formattedSuitability,
      product.formattedDietaryPreferencesList,
      product.hasVariablePrice,
      product.isAnySizeAvailable,
      product.hasOtherSizeEligibleForDeliveryDiscount,
      product.productCategory?.name,
    ];
  }
  if (products.length === 0) throw new Error("There is nothing to draw");
}
