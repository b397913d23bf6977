import { getEnv, getRoot, toGenerator, types } from "mobx-state-tree";
import type { ContentCard } from "@/services/braze";
import type { StoreEnvironment } from "../environment";
import { firstOfEachKey } from "../menu/Menu";
import type { Product } from "../menu/Product";
import type { RootStore } from "../RootStore";
import { loadFlow } from "../storeFlow";
import type { ContentCardExtras, ContentCardType } from "./contentCardTypes";
import { type AppContent, mapBrazeCardsToAppContent } from "./mapBrazeCardsToAppContent";
import { type MergedCategory, mergeCategories } from "./mergeCategories";

/** `plus` is the card's own list, also of what the menu lacks. */
type UpsellCard = Omit<ContentCardExtras<"hot-picks">, "products"> & {
  plus: readonly string[];
  products: readonly Product[];
};
type FeaturedProductsCard = Omit<ContentCardExtras<"popular-this-week">, "favourites"> & {
  plus: readonly string[];
  favourites: readonly Product[];
};

export const brazeStoreInitial = {};

/** The content cards that the engagement service has for this device. */
export const BrazeStore = types
  .model("BrazeStore", {
    /** By which the engagement service knows the member. It goes along with an order. */
    brazeUserId: types.maybeNull(types.string),
  })
  .volatile(() => ({
    /** Newest first. */
    contentCards: {} as AppContent,
  }))
  .views((self) => ({
    /** The newest card for each menu category, by the category's handle. */
    get menuCards(): ReadonlyMap<string, ContentCardExtras<"menu-content">> {
      const cards = self.contentCards["menu-content"] ?? [];
      return firstOfEachKey(cards.map(({ extras }) => [extras.handle, extras]));
    },
    /** Each card type has a flag of its own. */
    isEnabled(type: ContentCardType): boolean {
      const isActive = getRoot<RootStore>(self).FeatureFlagStore.isActive(`show-braze-${type}`);
      const { logger } = getEnv<StoreEnvironment>(self);
      if (!isActive) logger.info(`Mobile Braze card type 'show-braze-${type}' is not enabled`);
      return isActive;
    },
    /** Those that the shown menu has. */
    findProducts(plus: readonly string[] = []): Product[] {
      const { menu } = getRoot<RootStore>(self).MenuStore;
      return plus.flatMap((plu) => menu?.getProductByPlu(plu) ?? []);
    },
  }))
  .views((self) => ({
    getContentCardsByTypeAndFeatureFlags<Type extends ContentCardType>(type: Type): AppContent[Type] | null {
      return self.isEnabled(type) ? self.contentCards[type] : null;
    },
    getLatestContentCardExtraByType<Type extends ContentCardType>(
      type: Type,
    ): ContentCardExtras<Type> | null {
      const [latest] = (self.isEnabled(type) && self.contentCards[type]) || [];
      return latest?.extras ?? null;
    },
    /** What the menu screen lists: the categories on offer and those of the cards. They need no flag. */
    get brazeMergedCategories(): readonly MergedCategory[] {
      const { filteredMenu } = getRoot<RootStore>(self).MenuStore;
      return mergeCategories(filteredMenu?.categories ?? [], self.menuCards, self.findProducts);
    },
  }))
  .views((self) => ({
    get upsellCard(): UpsellCard | null {
      const card = self.getLatestContentCardExtraByType("hot-picks");
      const products = self.findProducts(card?.products);
      return card && products.length > 0 ? { ...card, plus: card.products ?? [], products } : null;
    },
    get featuredProductsCard(): FeaturedProductsCard | null {
      const card = self.getLatestContentCardExtraByType("popular-this-week");
      const favourites = self.findProducts(card?.favourites);
      return card && favourites.length > 0 ? { ...card, plus: card.favourites, favourites } : null;
    },
  }))
  .actions((self) => ({
    /** Never fails. Without any card for the app, those that it has stay. */
    loadContentCards: loadFlow(self, function* () {
      const { getBraze, logger } = getEnv<StoreEnvironment>(self);
      try {
        const { braze } = yield* toGenerator(getBraze());
        const cards = (yield* toGenerator(braze.getContentCards())).filter(isForApp);
        if (cards.length === 0) return;
        self.contentCards = mapBrazeCardsToAppContent({ braze, cards: newestFirst(cards), logger });
      } catch (error) {
        const { attempts, message, reason } = Object(error);
        logger.warn("Braze content cards could not be loaded", { message, reason, attempts });
      }
    }),
    setBrazeUserId(id: string | null): void {
      self.brazeUserId = id;
    },
    clearSessionData(): void {
      self.contentCards = {};
      self.brazeUserId = null;
    },
  }));

/** Some cards are for the chain's web site alone. */
function isForApp({ extras: { device } }: ContentCard): boolean {
  return !!device && !/^[^a-z\d]*web[^a-z\d]*$/i.test(device);
}

/** Of two cards of the same moment, the later one in the list counts as newer. */
function newestFirst<Card extends { created: number }>(cards: readonly Card[]): Card[] {
  return [...cards].sort((a, b) => a.created - b.created).reverse();
}
