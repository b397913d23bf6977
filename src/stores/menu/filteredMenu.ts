import { getEnv, getRoot } from "mobx-state-tree";
import {
  DIETARY_STATUS,
  DIETARY_STATUS_LOOKUP,
  MENU_CATEGORIES,
  ORDER_TYPES,
  SCHEDULE_TYPES,
} from "@/constants";
import type { Instant } from "@/time/dayjs";
import { type Daypart, isDaypartAvailable } from "@/time/daypart";
import type { StoreEnvironment } from "../environment";
import type { RootStore } from "../RootStore";
import type { ProductCategory } from "./Menu";
import type { MenuFields } from "./MenuFields";
import type { Product } from "./Product";
import { DIETARY_FIELDS, type DietaryField } from "./suitability";

/** Preferences hide no drinks. */
const DRINKS = "Drinks";

/** The categories that are on offer for the guest's order. */
export const categoriesOnOffer = (self: MenuFields) => {
  /** When the guest's order is to be made: at the time of a scheduled pick-up, else now. */
  function findOrderTime(): Instant {
    // Time passes unseen: the monitor counts up when a daypart has begun or ended.
    self.daypartUpdateCounter;
    const { fulfilmentOrEmpty, isPickUp } = getRoot<RootStore>(self).OrderingContextStore;
    const { schedule, time } = fulfilmentOrEmpty;
    return (isPickUp && schedule === SCHEDULE_TYPES.SCHEDULED && time) || Date.now();
  }

  function isOpen({ daypart }: Pick<ProductCategory, "daypart">): boolean {
    const { isCateringOrder, restaurant } = getRoot<RootStore>(self).OrderingContextStore;
    if (!daypart || isCateringOrder || self.isCateringMenu) return true;
    return isDaypartAvailable(daypart, findOrderTime(), restaurant?.timezone);
  }

  function isShownNow({ name }: ProductCategory, daypart: Daypart): boolean {
    const { orderType, restaurant } = getRoot<RootStore>(self).OrderingContextStore;
    const comparisonTime = findOrderTime();
    const restaurantTimezone = restaurant?.timezone;
    const isAvailable = isDaypartAvailable(daypart, comparisonTime, restaurantTimezone);
    if (!isAvailable && restaurantTimezone) {
      const details = { category: name, daypart, comparisonTime, restaurantTimezone, orderType };
      getEnv<StoreEnvironment>(self).logger.log("Category filtered by daypart:", details);
    }
    return isAvailable;
  }

  function isSold({ handle }: ProductCategory): boolean {
    const { FeatureFlagStore, OrderingContextStore } = getRoot<RootStore>(self);
    const { isPickUp, restaurant } = OrderingContextStore;
    if (handle === MENU_CATEGORIES.BYO) return FeatureFlagStore.isActive("build-your-own-category");
    if (handle !== MENU_CATEGORIES.ALCOHOL) return true;
    const isPickUpInWA = isPickUp && restaurant?.address.state === "WA";
    return !isPickUpInWA && FeatureFlagStore.isActive("purchase-alcohol");
  }

  function isOnOffer(category: ProductCategory): boolean {
    const { orderType } = getRoot<RootStore>(self).OrderingContextStore;
    const { daypart } = category;
    if (!isSold(category)) return false;
    if (!daypart || self.isCateringMenu || orderType === ORDER_TYPES.CATERING) return true;
    if (!orderType) return false;
    try {
      return isShownNow(category, daypart);
    } catch (error) {
      getEnv<StoreEnvironment>(self).logger.warn("Error in daypart filtering, showing category:", error);
      return true;
    }
  }

  return {
    /** To orders like the guest's, whatever the hour. */
    isSold,
    /** At the hour of the guest's order. Catering can be ordered at any. */
    isOpen,
    get categoriesOnOffer(): readonly ProductCategory[] {
      return self.menu?.categories.filter(isOnOffer) ?? [];
    },
  };
};

/** What the guest is shown of the menu. */
export const filteredMenu = (self: MenuFields & ReturnType<typeof categoriesOnOffer>) => {
  function getDiet(): DietaryField[] {
    const { DietaryPreferencesStore, FeatureFlagStore } = getRoot<RootStore>(self);
    if (!FeatureFlagStore.isActive("dietary-preferences")) return [];
    return Object.values(DIETARY_FIELDS).filter(
      (field) => DietaryPreferencesStore[field] === DIETARY_STATUS.YES,
    );
  }

  const isSuitable = (product: Product) =>
    self.menu?.findCategory(product)?.name === DRINKS || getDiet().every((field) => suits(product, field));

  function canSuggest(product: Product): boolean {
    const category = self.menu?.findCategory(product);
    if (category && !self.categoriesOnOffer.includes(category)) return false;
    if (category?.handle === MENU_CATEGORIES.ALCOHOL && !self.ageVerified) return false;
    return isSuitable(product);
  }

  return {
    /** Without what isn't on offer or doesn't suit the guest. A category may be left without products. */
    get filteredMenu(): { readonly categories: readonly ProductCategory[] } | undefined {
      if (!self.menu) return undefined;
      const diet = getDiet();
      if (diet.length === 0) return { categories: self.categoriesOnOffer };
      const suitsGuest = (product: Product) => diet.every((field) => suits(product, field));
      return {
        categories: self.categoriesOnOffer.map((category) =>
          category.name === DRINKS
            ? category
            : { ...category, products: category.products.filter(suitsGuest) },
        ),
      };
    },
    /** The guest's preferences don't hide it. */
    isSuitable,
    /** Campaigns, carousels and extras may show a product only if its own category would. */
    canSuggest,
    /** That of a running promotion, if this guest can be offered it. */
    get promotedProduct(): Product | undefined {
      const { enabled, plu } = self.menu?.menuPromotion ?? {};
      const product = enabled && plu ? self.menu?.getProductByPlu(plu) : undefined;
      return product?.isAvailable && canSuggest(product) ? product : undefined;
    },
  };
};

function suits({ suitability }: Product, field: DietaryField): boolean {
  const grades = suitability[field]?.range ?? [];
  return grades.some((grade) => (DIETARY_STATUS_LOOKUP[grade] ?? DIETARY_STATUS.NO) !== DIETARY_STATUS.NO);
}
