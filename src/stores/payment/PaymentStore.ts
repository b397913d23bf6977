import { applySnapshot, flow, getEnv, getRoot, toGenerator, types } from "mobx-state-tree";
import { PAYMENT_METHODS } from "@/constants";
import type { StoreEnvironment } from "../environment";
import type { RootStore } from "../RootStore";
import { endFlows, keepChange, loadFlow } from "../storeFlow";
import { uniqueById } from "../unique";
import { AlternativePaymentMethodStore } from "./AlternativePaymentMethodStore";
import { getStoredPaymentMethods } from "./getStoredPaymentMethods";
import { StoredPaymentMethod } from "./Payment";
import { REMOVE_RECURRING_PAYMENT_METHOD } from "./paymentQueries";

type PaymentPlace = {
  /** Empty for no restaurant in particular. */
  restaurantId: string;
  isCateringOrder: boolean;
  isPurchasingGiftCard?: boolean;
};

const USUAL_CARD_TYPES: string[] = [PAYMENT_METHODS.VISA, PAYMENT_METHODS.MC];

/** Card brands by their names at Google Pay. */
const GOOGLE_PAY_CARD_TYPES: Partial<Record<string, string>> = {
  [PAYMENT_METHODS.VISA]: "VISA",
  [PAYMENT_METHODS.MC]: "MASTERCARD",
  [PAYMENT_METHODS.AMEX]: "AMEX",
};

/** With what the member can pay. What they choose for an order is the cart's. */
export const PaymentStore = types
  .model("PaymentsStore", {
    loading: false,
    /** Some load has succeeded. */
    loaded: false,
    /** The last load failed. */
    error: false,
    alternativePaymentMethods: types.optional(AlternativePaymentMethodStore, {}),
    /** The brands that the restaurant accepts. */
    availableCreditCardTypes: types.optional(types.array(types.string), USUAL_CARD_TYPES),
    /** The member's cards. */
    storedPaymentMethods: types.array(StoredPaymentMethod),
  })
  .volatile(() => ({
    /** The restaurant whose methods are held, or "". Undefined while nothing is known of the member's. */
    heldFor: undefined as string | undefined,
  }))
  .views((self) => ({
    accepts({ brand }: { brand: string }): boolean {
      return self.availableCreditCardTypes.includes(brand);
    },
    get availableCreditCardTypesForGooglePay(): string[] {
      return self.availableCreditCardTypes.flatMap((brand) => GOOGLE_PAY_CARD_TYPES[brand] ?? []);
    },
  }))
  .actions((self) => ({
    /** One run of `loadPaymentMethods`. */
    requestPaymentMethods: loadFlow(self, function* (place: PaymentPlace) {
      const { checkPlatformSpecificPaymentMethods, getMemberClient, logger, platform } =
        getEnv<StoreEnvironment>(self);
      const { alternativePaymentMethods } = self;
      self.error = false;
      self.loading = true;
      try {
        const client = yield* toGenerator(getMemberClient());
        const methods = yield* toGenerator(getStoredPaymentMethods({ client, platform, ...place }));
        if ("error" in methods) throw methods.error;
        const answer = methods.data;
        // A card that is still there stays the same object, and so stays chosen for the order.
        applySnapshot(self.storedPaymentMethods, uniqueById(answer.storedPaymentMethods ?? []));
        self.availableCreditCardTypes.replace(answer.availableCreditCardTypes ?? USUAL_CARD_TYPES);
        alternativePaymentMethods.setSupportedAlternativePaymentMethods(
          answer.alternativePaymentMethods ?? [],
        );
        const offered = yield* toGenerator(
          checkPlatformSpecificPaymentMethods({
            availableCreditCardTypes: [...self.availableCreditCardTypes],
            availableCreditCardTypesForGooglePay: self.availableCreditCardTypesForGooglePay,
          }),
        );
        alternativePaymentMethods.addAvailableOnPlatform(offered);
        self.loaded = true;
        self.heldFor = place.restaurantId;
      } catch (error) {
        logger.error("Error fetching payment methods", { error });
        self.error = true;
      } finally {
        self.loading = false;
      }
    }),
  }))
  .actions((self) => ({
    /** Resolves with the accepted card brands. Never fails: see `error`. */
    async loadPaymentMethods({
      restaurantId,
      isPurchasingGiftCard = false,
    }: Omit<PaymentPlace, "isCateringOrder">): Promise<readonly string[]> {
      const { isCatering: isCateringOrder } = getRoot<RootStore>(self).OrderingContextStore;
      await self.requestPaymentMethods({ restaurantId, isCateringOrder, isPurchasingGiftCard });
      return self.availableCreditCardTypes;
    },
  }))
  .actions((self) => ({
    /** Forgets one of the member's cards, named by its id. Without a clear answer, the list decides whether it's gone. */
    removeRecurringPaymentMethod: flow(function* (input: { recurringDetailReference: string }) {
      const { getMemberClient, logger } = getEnv<StoreEnvironment>(self);
      const findCard = () =>
        self.storedPaymentMethods.find(({ id }) => id === input.recurringDetailReference);
      try {
        const client = yield* toGenerator(getMemberClient());
        const { data } = yield* toGenerator(
          client.mutate({ mutation: REMOVE_RECURRING_PAYMENT_METHOD, variables: { input } }),
        );
        if (data.removeRecurringPaymentMethod.success) {
          keepChange(self, () => {
            const card = findCard();
            if (card) self.storedPaymentMethods.remove(card);
          });
          return { success: true };
        }
      } catch (error) {
        logger.error("Error removing recurring payment method", { error });
      }
      // Whose session has ended meanwhile would be told that they have no such card.
      if (!getRoot<RootStore>(self).MemberStore.isSignedIn) return { success: false };
      yield self.loadPaymentMethods({ restaurantId: "" });
      return { success: !self.error && !findCard() };
    }),

    /** Also at the end of a checkout. Wallets stay known: they are the device's. */
    clearSessionData(): void {
      endFlows(self);
      self.heldFor = undefined;
      self.storedPaymentMethods.clear();
      self.availableCreditCardTypes.replace(USUAL_CARD_TYPES);
    },
  }));
