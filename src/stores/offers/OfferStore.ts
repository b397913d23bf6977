import { compareShallow, computed, reaction } from "mobx";
import { addDisposer, getEnv, getRoot, toGenerator, types } from "mobx-state-tree";
import { ORDER_TYPES } from "@/constants";
import { getFirstFailure } from "@/services/api/ApiError";
import type { StoreEnvironment } from "../environment";
import type { RootStore } from "../RootStore";
import { keepChange, loadFlow, storeFlow } from "../storeFlow";
import { uniqueById } from "../unique";
import { waitBriefly } from "../withinTimeLimit";
import { Offer, type OfferRecord } from "./Offer";
import {
  CHECK_GUEST_OFFER,
  GET_ACTIVATED_PROMO_CODES,
  GET_OFFERS,
  GET_UNLOCKED_OFFERS,
  STORE_ACTIVATED_PROMO_CODE,
} from "./offerQueries";

const CATERING_SALE_TYPE = 107;

/** Once something is known, a failed load leaves it so. */
const Knowledge = types.optional(types.enumeration(["unknown", "failed", "known"]), "unknown");

type PromoCodeAtRestaurant = { promoCode: string; restaurantId: string | undefined };

/** What the guest can redeem. */
export const OfferStore = types
  .model("OfferStore", {
    loadingOffers: false,
    loadingPromoCodes: false,
    ownOffersStatus: Knowledge,
    promoCodesStatus: Knowledge,
    offersLastLoaded: 0,
    promoCodesLastLoaded: 0,
    viewedOfferId: types.maybeNull(types.string),
    /** As the guest typed it. */
    promoCode: "",
  })
  .volatile(() => ({
    /** The member's own, and what was added to them. */
    offers: [] as readonly Offer[],
    activatedPromoCodes: [] as readonly string[],
    /** What the activated promo codes give. */
    unlockedOffers: [] as readonly Offer[],
  }))
  .views((self) => ({
    get loading(): boolean {
      return self.loadingOffers || self.loadingPromoCodes;
    },
    /** When the older of the two newest answers was asked for; 0 before the first. */
    get lastLoaded(): number {
      return Math.min(self.offersLastLoaded, self.promoCodesLastLoaded);
    },
    /** The member may well have offers that aren't shown. */
    get hasFailedToLoad(): boolean {
      return self.ownOffersStatus === "failed" || self.promoCodesStatus === "failed";
    },
    /** The one whose details the guest looks at, also if it is for another kind of order. */
    get offer(): Offer | null {
      return [...self.unlockedOffers, ...self.offers].find(({ id }) => id === self.viewedOfferId) ?? null;
    },
  }))
  .views((self) => {
    function findOffersForOrder(): Offer[] {
      const { MenuStore, OrderingContextStore } = getRoot<RootStore>(self);
      const isCatering = OrderingContextStore.orderType === ORDER_TYPES.CATERING || MenuStore.isCateringMenu;
      const unlocked = new Set(self.unlockedOffers.map(({ id }) => id));
      const others = self.offers.filter(({ id }) => !unlocked.has(id));
      return [...self.unlockedOffers, ...others].filter(({ saleTypeList }) =>
        isCatering
          ? saleTypeList.includes(CATERING_SALE_TYPE)
          : saleTypeList.length !== 1 || saleTypeList[0] !== CATERING_SALE_TYPE,
      );
    }
    // A new answer may list the same offers, which aren't drawn again for it.
    const offersForOrder = computed(findOffersForOrder, { equals: compareShallow });
    return {
      /** Those for the kind of order that the guest is putting together. */
      get allOffers(): Offer[] {
        return offersForOrder.get();
      },
    };
  })
  .views((self) => ({
    get onlineOffers(): Offer[] {
      return self.allOffers.filter(({ isAvailableOnline }) => isAvailableOnline);
    },
    get instoreOffers(): Offer[] {
      return self.allOffers.filter(({ isAvailableInRestaurant }) => isAvailableInRestaurant);
    },
    getOfferByHash(hash: string): Offer | undefined {
      return self.allOffers.find((offer) => offer.hash === hash);
    },
  }))
  .actions((self) => {
    const getStores = (): RootStore => getRoot<RootStore>(self);
    const getRestaurantId = (): string | undefined => getStores().OrderingContextStore.restaurantId;
    /** An offer that comes once more is the same one, and isn't drawn again. */
    const toOffer = (record: OfferRecord): Offer =>
      [...self.offers, ...self.unlockedOffers].find((offer) => offer.isLike(record)) ??
      new Offer(record, getStores());

    /** What the activated codes give at the order's restaurant. Rejects when it fails. */
    const loadUnlockedOffers = loadFlow(self, function* () {
      if (self.activatedPromoCodes.length === 0) return;
      const client = yield* toGenerator(getEnv<StoreEnvironment>(self).getMemberClient());
      const variables = { restaurantId: getRestaurantId(), promoCodes: [...self.activatedPromoCodes] };
      const { data } = yield* toGenerator(client.query({ query: GET_UNLOCKED_OFFERS, variables }));
      self.unlockedOffers = uniqueById(data.unlockedOffers).map(toOffer);
    });

    /** A product is offered with all its choices. */
    async function loadProductDetails(): Promise<void> {
      const products = self.allOffers.flatMap(({ productOfferChoices }) => productOfferChoices);
      const withoutDetails = products.filter(({ isDetailedProduct }) => !isDetailedProduct);
      await getStores().MenuStore.menu?.loadProducts([...new Set(withoutDetails.map(({ id }) => id))]);
    }

    async function findGuestOffer(variables: PromoCodeAtRestaurant): Promise<OfferRecord | null | undefined> {
      const client = await getEnv<StoreEnvironment>(self).getApiClient();
      const { data } = await client.query({ query: CHECK_GUEST_OFFER, variables });
      return data.checkGuestOffer;
    }

    /** The server keeps the code for the next time. If it doesn't, the member has the offer until the app is closed. */
    async function findMemberOffer(variables: PromoCodeAtRestaurant): Promise<OfferRecord | undefined> {
      const client = await getEnv<StoreEnvironment>(self).getMemberClient();
      const { data } = await client.query({ query: GET_OFFERS, variables });
      const [offer] = data.offers;
      if (offer) {
        const input = { promoCode: variables.promoCode, expiryDate: offer.expiryDate };
        await waitBriefly(client.mutate({ mutation: STORE_ACTIVATED_PROMO_CODE, variables: { input } }));
      }
      return offer;
    }

    /** Takes the place of an offer with the same id. */
    function addOffer(record: OfferRecord): Offer {
      const offer = toOffer(record);
      keepChange(self, () => {
        self.offers = [...self.offers.filter(({ id }) => id !== offer.id), offer];
      });
      return offer;
    }

    /** A guest who signs in later has the offer from the code again, unless that member has used it. */
    function unlockOffer(record: OfferRecord, promoCode: string): Offer {
      const offer = toOffer(record);
      const code = promoCode.toUpperCase();
      keepChange(self, () => {
        self.activatedPromoCodes = [...new Set([...self.activatedPromoCodes, code])];
        self.unlockedOffers = [offer, ...self.unlockedOffers.filter(({ id }) => id !== offer.id)];
      });
      return offer;
    }

    /**
     * Finds the offer behind `promoCode` and adds it to the others. Gives null where the server knows none, and
     * undefined where the member signed out meanwhile. Rejects when the server couldn't be asked.
     */
    const checkPromoCode: () => Promise<Offer | null | undefined> = storeFlow(self, function* () {
      const { isSignedIn } = getStores().MemberStore;
      const { promoCode } = self;
      if (!promoCode) return null;
      const restaurantId = getRestaurantId();
      try {
        const findOffer = isSignedIn ? findMemberOffer : findGuestOffer;
        const record = yield* toGenerator(findOffer({ promoCode, restaurantId }));
        if (!record) return null;
        return unlockOffer(record, promoCode);
      } catch (error) {
        if (getFirstFailure(error)?.extensions?.code === "VALIDATION_ERROR") return null;
        getEnv<StoreEnvironment>(self).logger.error("Failed to get offers", { error, restaurantId });
        throw error;
      }
    });

    return {
      addOffer,
      checkPromoCode,

      updatePromoCode(promoCode: string): void {
        self.promoCode = promoCode;
      },
      view(offer: Pick<Offer, "id">): void {
        self.viewedOfferId = offer.id;
      },
      clearOffer(): void {
        self.viewedOfferId = null;
      },

      /** Guests have none to load. Never fails: see `hasFailedToLoad`. */
      loadOffers: loadFlow(self, function* () {
        if (!getStores().MemberStore.isSignedIn) return;
        const { getMemberClient, logger } = getEnv<StoreEnvironment>(self);
        const restaurantId = getRestaurantId();
        self.loadingOffers = true;
        const askedAt = Date.now();
        try {
          const client = yield* toGenerator(getMemberClient());
          const { data } = yield* toGenerator(
            client.query({ query: GET_OFFERS, variables: { restaurantId } }),
          );
          const offers = uniqueById(data.offers).map(toOffer);
          yield loadUnlockedOffers();
          self.offers = offers;
          self.ownOffersStatus = "known";
          self.offersLastLoaded = askedAt;
          yield* toGenerator(loadProductDetails());
        } catch (error) {
          logger.error("Failed to get offers", { error, restaurantId });
          if (self.ownOffersStatus === "unknown") self.ownOffersStatus = "failed";
        } finally {
          self.loadingOffers = false;
        }
      }),

      /** With the offers that they unlock. Guests have none to load. Never fails: see `hasFailedToLoad`. */
      loadActivatedPromoCodes: loadFlow(self, function* () {
        if (!getStores().MemberStore.isSignedIn) return;
        const { getMemberClient, logger } = getEnv<StoreEnvironment>(self);
        self.loadingPromoCodes = true;
        const askedAt = Date.now();
        try {
          const client = yield* toGenerator(getMemberClient());
          const { data } = yield* toGenerator(client.query({ query: GET_ACTIVATED_PROMO_CODES }));
          if (data.activatedPromoCodes.length > 0) {
            // One that the server failed to keep lasts until the app is closed.
            self.activatedPromoCodes = [
              ...new Set([...data.activatedPromoCodes, ...self.activatedPromoCodes]),
            ];
            yield loadUnlockedOffers();
          }
          self.promoCodesStatus = "known";
          self.promoCodesLastLoaded = askedAt;
        } catch (error) {
          logger.error("Failed to load activated promo codes", { error });
          if (self.promoCodesStatus === "unknown") self.promoCodesStatus = "failed";
        } finally {
          self.loadingPromoCodes = false;
        }
      }),

      clearSessionData(): void {
        self.ownOffersStatus = "unknown";
        self.promoCodesStatus = "unknown";
        self.offersLastLoaded = 0;
        self.promoCodesLastLoaded = 0;
        self.viewedOfferId = null;
        self.offers = [];
        self.activatedPromoCodes = [];
        self.unlockedOffers = [];
      },
    };
  })
  .actions((self) => ({
    afterAttach(): void {
      const { OrderingContextStore } = getRoot<RootStore>(self);
      addDisposer(
        self,
        reaction(
          () => OrderingContextStore.restaurantId,
          () => self.loadOffers(),
        ),
      );
    },
  }));
