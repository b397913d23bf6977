import { observable } from "mobx";
import { getEnv, getRoot, type Instance, types } from "mobx-state-tree";
import { ORDER_TYPES, type OrderType } from "@/constants";
import { formatBytes } from "@/formatters";
import type { ResultOf } from "@/services/api/graphql";
import type { Extras } from "../cart/CartFields";
import type { StoreEnvironment } from "../environment";
import type { RootStore } from "../RootStore";
import type { Menu, ProductCategory } from "./Menu";
import type { CMS_DOCUMENTS } from "./menuQueries";
import type { NutritionEntry } from "./nutrition";
import type { Option } from "./Option";
import type { Product } from "./Product";

/** Names a menu. Without an order type it is the one for pick-up. */
export type MenuPreferences = { restaurantId: string | undefined; orderType: OrderType | undefined };

/** One in the background doesn't count as `loading`. */
type MenuRequest = { ended: Promise<void>; background: boolean };

type AllergenDocument = NonNullable<
  ResultOf<ReturnType<typeof CMS_DOCUMENTS.allergenPDF>>["globalSet"]
>["allergenPDF"][number];

/** What the menu store holds, and which of its menus the guest sees. */
export const MenuFields = types
  .model("MenuStore", {
    allergenPDF: types.maybe(types.frozen<AllergenDocument>()),
    /** The last load failed. */
    error: false,
    /** The name of a category that the menu screen is to scroll to once. */
    scrollCategory: types.maybe(types.string),
    isAllergenPDFLoading: false,
    /** The guest's word on their age still counts. */
    ageVerified: false,
    /** "catering" while the catering menu is chosen. */
    menuType: "",
    /** Which categories were last seen open, by menu id and handle. */
    lastDaypartState: types.map(types.boolean),
    daypartUpdateCounter: 0,
  })
  .volatile(() => ({
    /** Every menu loaded so far, by id. */
    menus: observable.map<string, Menu>([], { deep: false }),
    /** The requests that are running, by the id of their menu. */
    requests: observable.map<string, MenuRequest>([], { deep: false }),
    /** The menus of which a load has failed. It counts as long as the menu isn't held. */
    failedMenuIds: observable.set<string>(),
    /** The last menu that was there when the guest asked for it. */
    lastActiveMenuId: "",
  }))
  .views((self) => ({
    get allergenLink(): { url: string; filename: string; size: string } | null {
      return self.allergenPDF ? { ...self.allergenPDF, size: formatBytes(self.allergenPDF.size) } : null;
    },
    get isCateringMenu(): boolean {
      return self.menuType === "catering";
    },
    hasMenu(preferences: MenuPreferences): boolean {
      return self.menus.has(createMenuId(preferences));
    },
    getMenu(preferences: MenuPreferences): Menu | undefined {
      return self.menus.get(createMenuId(preferences));
    },
  }))
  .views((self) => ({
    /** The menu that the guest's order asks for, else the market's usual one. */
    get preferences(): MenuPreferences {
      const { restaurantId, orderType } = getRoot<RootStore>(self).OrderingContextStore;
      if (restaurantId) return { restaurantId, orderType };
      if (self.isCateringMenu) return defaultCateringPreferences(self);
      return defaultPreferences(self);
    },
    get defaultMenu(): Menu | undefined {
      return self.getMenu(defaultPreferences(self));
    },
    get defaultCateringMenu(): Menu | undefined {
      return self.getMenu(defaultCateringPreferences(self));
    },
  }))
  .views((self) => ({
    /** The menu to show: the one before, until the one that the order asks for is there. */
    get menu(): Menu | undefined {
      return self.getMenu(self.preferences) ?? self.menus.get(self.lastActiveMenuId);
    },
    /** The menu that the order asks for is on its way, or a newer one in its place. */
    get loading(): boolean {
      return self.requests.get(createMenuId(self.preferences))?.background === false;
    },
    /** When the newest answer for that menu was asked for; 0 before the first. */
    get lastLoaded(): number {
      return self.getMenu(self.preferences)?.lastLoaded ?? 0;
    },
    /** A load of that menu has failed, and the one before no longer stands in for it. */
    get isMenuOverdue(): boolean {
      return !self.hasMenu(self.preferences) && self.failedMenuIds.has(createMenuId(self.preferences));
    },
  }))
  .views((self) => ({
    get showMenuLoading(): boolean {
      return self.loading && (!self.menu || self.isMenuOverdue);
    },
    /** The menu that the order asks for didn't come, and isn't on its way. */
    get hasFailedToLoad(): boolean {
      return self.isMenuOverdue && !self.loading;
    },
    /** A group's guest earns no gift, and the server may give none to a group at all. */
    get surpriseAndDelightBanner(): Menu["surpriseAndDelight"] {
      const { CartStore, GroupOrderStore, OrderingContextStore } = getRoot<RootStore>(self);
      const { restaurantId } = OrderingContextStore;
      if (!restaurantId || GroupOrderStore.isGroupInvitee) return null;
      if (restaurantId === CartStore.giftlessRestaurantId) return null;
      return self.getMenu(self.preferences)?.surpriseAndDelight ?? null;
    },
    /** With a dietary preference, those that can suit it. */
    get dietaryPreferredFeaturedProducts(): readonly Product[] {
      const featured = self.menu?.featuredProducts ?? [];
      const { dietaryPreferencesList } = getRoot<RootStore>(self).DietaryPreferencesStore;
      if (dietaryPreferencesList.length === 0) return featured;
      return featured.filter(
        ({ formattedDietaryPreferencesList }) => formattedDietaryPreferencesList.length > 0,
      );
    },
    /** `partialId` is the PLU. */
    getProductByPartialId(partialId: string, menu: Menu | undefined = self.menu): Product | undefined {
      return menu?.getProductById(`${menu.id}-${partialId}`);
    },
    getProductById(id: string, menu: Menu | undefined = self.menu): Product | undefined {
      return menu?.getProductById(id);
    },
    /** Whether the menu has what this switch of the cart adds. */
    hasBagExtra(extra: keyof Extras, menu: Menu | undefined = self.menu): boolean {
      const plu = getEnv<StoreEnvironment>(self).hiddenMenu?.[`${extra}Plu`];
      return !!plu && !!menu?.getProductByPlu(plu)?.isAvailable;
    },
    getProductCategory(productId: string, menu: Menu | undefined = self.menu): ProductCategory | undefined {
      return menu?.getProductCategory(productId);
    },
    getProductNutrition(
      plus: readonly string[],
      menu: Menu | undefined = self.menu,
    ): NutritionEntry[] | undefined {
      return menu?.getProductNutrition(plus);
    },
    /** From whichever menu holds it. */
    getLoadedProduct(id: string): Product | undefined {
      return firstFound(self.menus.values(), (menu) => menu.getProductById(id));
    },
    getLoadedOption(id: string): Option | undefined {
      return firstFound(self.menus.values(), (menu) => menu.getOptionById(id));
    },
  }));

export interface MenuFields extends Instance<typeof MenuFields> {}

export function createMenuId({ restaurantId, orderType = ORDER_TYPES.PICK_UP }: MenuPreferences): string {
  return `${orderType}-${restaurantId}`;
}

function defaultPreferences(store: object): MenuPreferences {
  const { defaultMenuRestaurantId } = getEnv<StoreEnvironment>(store);
  return { restaurantId: defaultMenuRestaurantId, orderType: ORDER_TYPES.PICK_UP };
}

function defaultCateringPreferences(store: object): MenuPreferences {
  const { defaultCateringRestaurantId } = getEnv<StoreEnvironment>(store);
  return { restaurantId: defaultCateringRestaurantId, orderType: ORDER_TYPES.CATERING };
}

function firstFound<Item, Found>(items: Iterable<Item>, find: (item: Item) => Found | undefined) {
  for (const item of items) {
    const found = find(item);
    if (found) return found;
  }
  return undefined;
}
