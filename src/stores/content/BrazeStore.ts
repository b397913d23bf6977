import { compareShallow, compareStructural } from "mobx";
import { getEnv, getRoot, toGenerator, types } from "mobx-state-tree";
import { lowerCase } from "@/formatters";
import type { Braze, ContentCard } from "@/services/braze";
import type { StoreEnvironment } from "../environment";
import type { Product } from "../menu/Product";
import type { RootStore } from "../RootStore";
import { loadFlow } from "../storeFlow";
import { withinTimeLimit } from "../withinTimeLimit";
import {
  BRAZE_CMS_TYPES,
  type CmsCardType,
  type ContentCardExtras,
  type ContentCardType,
} from "./contentCardTypes";
import { type AppContent, type AppContentCard, mapBrazeCardsToAppContent } from "./mapBrazeCardsToAppContent";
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

type SpecialOfferCard = ContentCardExtras<"special-offer-promotion-modal"> & { promotedProduct: Product };

type MenuCard = AppContentCard<"menu-content">;
type CmsCard = { [Type in CmsCardType]: AppContentCard<Type> }[CmsCardType];

/** By what cards are looked up: their type ("others"), their category's handle, or their block's id. */
type CardGroup = "others" | "menu" | "cms";

/** After that it is asked again, as a running load isn't. */
const ANSWER_LIMIT_MS = 20_000;

/** The content cards that the engagement service has for this device. */
export const BrazeStore = types
  .model("BrazeStore", {
    /** By which the engagement service knows the member. It goes along with an order. */
    brazeUserId: types.maybeNull(types.string),
    /** When the newest answer was asked for; 0 before the first. */
    lastLoaded: 0,
  })
  .volatile(() => ({
    /** As the service sent them. */
    deliveredCards: [] as readonly ContentCard[],
    /** Newest first. */
    contentCards: {} as AppContent,
  }))
  .views((self) => ({
    /** By the handle of their category, newest first. */
    get menuCards(): ReadonlyMap<string, readonly MenuCard[]> {
      return groupBy(self.contentCards["menu-content"] ?? [], ({ extras }) => extras.handle);
    },
    /** By the id of their block, newest first. */
    get cmsCards(): ReadonlyMap<string, readonly CmsCard[]> {
      const cards = BRAZE_CMS_TYPES.flatMap((type): readonly CmsCard[] => self.contentCards[type] ?? []);
      return groupBy(newestFirst(cards), ({ extras }) => extras.cmsId);
    },
    /** Whatever the flag says. */
    getContentCardsByType<Type extends ContentCardType>(type: Type): AppContent[Type] {
      return self.contentCards[type];
    },
    /** Those that the shown menu has for this guest. */
    findProducts(plus: readonly string[] = []): Product[] {
      const { canSuggest, menu } = getRoot<RootStore>(self).MenuStore;
      return [...new Set(plus)].flatMap((plu) => menu?.getProductByPlu(plu) ?? []).filter(canSuggest);
    },
  }))
  .views((self) => {
    /** Each type, handle and id has a flag of its own. Null while that is off. */
    function getCards<Type extends ContentCardType>(key: Type, group?: "others"): AppContent[Type] | null;
    function getCards(key: string, group: "menu"): readonly MenuCard[] | undefined | null;
    function getCards(key: string, group: "cms"): readonly CmsCard[] | undefined | null;
    function getCards(key: string, group?: CardGroup): readonly object[] | undefined | null;
    function getCards(key: string, group: CardGroup = "others") {
      if (!getRoot<RootStore>(self).FeatureFlagStore.isActive(`show-braze-${key}`)) {
        getEnv<StoreEnvironment>(self).logger.info(
          `Mobile Braze card type 'show-braze-${key}' is not enabled`,
        );
        return null;
      }
      const byType: Partial<Record<string, readonly object[]>> = self.contentCards;
      return group === "others" ? byType[key] : (group === "menu" ? self.menuCards : self.cmsCards).get(key);
    }

    function getLatest<Type extends ContentCardType>(
      key: Type,
      group?: "others",
    ): AppContentCard<Type> | undefined;
    function getLatest(key: string, group: "menu"): MenuCard | undefined;
    function getLatest(key: string, group: "cms"): CmsCard | undefined;
    function getLatest(key: string, group?: CardGroup) {
      return getCards(key, group)?.[0];
    }

    return { getContentCardsByTypeAndFeatureFlags: getCards, getLatestContentCardByType: getLatest };
  })
  .views((self) => ({
    getLatestContentCardExtraByType<Type extends ContentCardType>(
      type: Type,
    ): ContentCardExtras<Type> | null {
      return self.getLatestContentCardByType(type)?.extras ?? null;
    },
    getLatestCMSContentCardExtraByType(cmsId: string): CmsCard["extras"] | null {
      return self.getLatestContentCardByType(cmsId, "cms")?.extras ?? null;
    },
    getLatestMenuContentCardExtraByType(handle: string): MenuCard["extras"] | null {
      return self.getLatestContentCardByType(handle, "menu")?.extras ?? null;
    },
    /** By handle, whatever the flags say. */
    getLatestMenuContentCardsExtras(): ReadonlyMap<string, MenuCard["extras"]> {
      return new Map(
        [...self.menuCards].flatMap(([handle, [newest]]) => (newest ? [[handle, newest.extras]] : [])),
      );
    },
  }))
  .views((self) => ({
    /** What the menu screen lists: the categories on offer and those of the cards. They need no flag. */
    get brazeMergedCategories(): readonly MergedCategory[] {
      const { filteredMenu, menu } = getRoot<RootStore>(self).MenuStore;
      const categories = filteredMenu?.categories ?? [];
      const cards = new Map(self.getLatestMenuContentCardsExtras());
      // The card of a category that isn't on offer would bring it back.
      for (const { handle } of menu?.categories ?? []) {
        if (!categories.some((shown) => shown.handle === handle)) cards.delete(handle);
      }
      return mergeCategories(categories, cards, self.findProducts);
    },
  }))
  .views((self) => ({
    /** Of those that have something to show. */
    get brazeMergedCategoryNames(): string[] {
      return self.brazeMergedCategories.filter(({ products }) => products.length > 0).map(({ name }) => name);
    },
    get specialOfferCard(): SpecialOfferCard | null {
      const card = self.getLatestContentCardExtraByType("special-offer-promotion-modal");
      const [promotedProduct] = card ? self.findProducts([card.plu]) : [];
      return card && promotedProduct ? { ...card, promotedProduct } : null;
    },
    /** A block of the content system, under the card that was made for it. */
    getBrazeCmsContent<Block extends { brazeId?: string | null }>(block: Block): Block {
      const extras = block.brazeId ? self.getLatestCMSContentCardExtraByType(block.brazeId) : null;
      return extras ? { ...block, ...extras } : block;
    },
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
        const askedAt = Date.now();
        const { braze } = yield* toGenerator(getBraze());
        const newCards = yield* toGenerator(withinTimeLimit(loadMobileContentCards(braze), ANSWER_LIMIT_MS));
        self.lastLoaded = askedAt;
        if (newCards.length === 0) return;
        // A card that comes once more is the same one, and was seen already.
        const cards = newCards.map(
          (card) => self.deliveredCards.find((known) => isSameCard(known, card)) ?? card,
        );
        // Else all that shows one would be drawn again.
        if (compareShallow(cards, self.deliveredCards)) return;
        self.deliveredCards = cards;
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
      self.deliveredCards = [];
      self.contentCards = {};
      self.brazeUserId = null;
      self.lastLoaded = 0;
    },
  }));

/** The service's library adds to a card whether it was seen: that makes it no other one. */
function isSameCard(one: ContentCard, other: ContentCard): boolean {
  const read = ({ id, created, extras }: ContentCard) => ({ id, created, extras });
  return compareStructural(read(one), read(other));
}

/** Some cards are for the chain's web site alone. */
async function loadMobileContentCards(braze: Braze): Promise<ContentCard[]> {
  const cards = await braze.getContentCards();
  return cards.filter(({ extras: { device } }) => !!device && lowerCase(device) !== "web");
}

function groupBy<Card>(cards: readonly Card[], keyOf: (card: Card) => string): Map<string, Card[]> {
  const groups = new Map<string, Card[]>();
  for (const card of cards) groups.set(keyOf(card), [...(groups.get(keyOf(card)) ?? []), card]);
  return groups;
}

/** Of two cards of the same moment, the later one in the list counts as newer. */
function newestFirst<Card extends { created: number }>(cards: readonly Card[]): Card[] {
  return [...cards].sort((a, b) => a.created - b.created).reverse();
}
