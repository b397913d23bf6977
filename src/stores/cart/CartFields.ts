import {
  applySnapshot,
  getRoot,
  getSnapshot,
  type IModelType,
  type Instance,
  type ModelPropertiesDeclarationToProperties,
  types,
} from "mobx-state-tree";
import { v4 as uuid } from "uuid";
import { PAYMENT_TYPES, type PaymentType } from "@/constants";
import { DEFAULT_SUB_CART, DEFAULT_SUB_CART_ID, SubCarts } from "../lines/SubCart";
import { offerReference } from "../offers/offerReference";
import { GuestCheckoutCustomerDetails, Payment } from "../payment/Payment";
import type { RootStore } from "../RootStore";
import { endFlows } from "../storeFlow";
import { Surcharge } from "./Surcharge";
import { ValidationError } from "./ValidationError";

/** What can go into the bag. */
export type Extras = { addCutlery?: boolean; addZestaSauce?: boolean; addTomatoSauce?: boolean };

/** What belongs to one order. A new cart starts without any of it. */
const orderFields = {
  /** Names this cart in the order and in analytics. */
  cartId: types.optional(types.string, () => uuid()),
  /** A validation is running. */
  isBeingChecked: false,
  /** The last attempt to place the order succeeded. */
  submitted: false,
  /** Of the placed catering order that is being edited. */
  orderUuid: types.maybe(types.string),
  /** The guest orders without an account. */
  isGuestCheckoutFlow: false,
  guestCheckoutCustomerDetails: types.maybe(GuestCheckoutCustomerDetails),
  notes: "",
  /** What the guest has ticked for the bag. The order takes it over at the checkout: a tick alone starts no check. */
  tickedExtras: types.optional(types.frozen<Extras>(), {}),
  subCarts: types.optional(SubCarts, { [DEFAULT_SUB_CART_ID]: DEFAULT_SUB_CART }),
  /** Removed, but the guest may still have them back. */
  removedSubCarts: SubCarts,
  /** Reads as nothing once the offer can't be used any more. */
  offer: types.maybeNull(offerReference),
  payment: types.optional(Payment, {}),
  /** Between what the total is split: points first, a gift card that doesn't cover it last. */
  paymentTypes: types.array(types.enumeration<PaymentType>(Object.values(PAYMENT_TYPES))),
  loyaltyPointsToRedeem: 0,
  /** The guest has seen what else there is to order. */
  upsellModalShown: false,
  surcharges: types.array(Surcharge),
  /** The order's price from which they were worked out. */
  surchargedCents: types.maybe(types.number),
  /** When the steps to the purchase were taken, in milliseconds. */
  funnelTimestamps: types.optional(types.frozen<Readonly<Partial<Record<FunnelStep, number>>>>(), {}),

  /** Where the server has found the order good and told of no campaign. */
  giftlessRestaurantId: types.maybe(types.string),
  surpriseAndDelightIsEligible: false,
  surpriseAndDelightCampaignId: types.maybe(types.string),
  surpriseAndDelightEligibleGiftPlus: types.array(types.string),
  /** "minimumSpend" or "pluQuantity". */
  surpriseAndDelightCriteriaType: types.maybe(types.string),
  surpriseAndDelightShowBeforeQualifiedMessage: true,
  /** Cents. */
  surpriseAndDelightMinSpend: types.maybe(types.integer),
  surpriseAndDelightMessaging: types.maybeNull(types.frozen<SurpriseAndDelightMessaging>()),
  /** A PLU, or what stands for free delivery. */
  selectedGiftPlu: types.maybe(types.string),
};

/** What the next order starts with as well. */
const lastingFields = {
  /** Every sub-cart ever held: a guest's that was removed doesn't come back. */
  knownSubcartIdMap: types.optional(types.map(types.boolean), { [DEFAULT_SUB_CART_ID]: true }),
  /** The last validation or attempt to place the order failed. */
  error: false,
  hasNetworkError: false,
  errors: types.array(ValidationError),
  /** Until the next check begins. */
  errorMessage: "",
  company: "",
  addCutlery: false,
  addZestaSauce: false,
  addTomatoSauce: false,
  /** Of the menu to which the lines were last fitted. */
  menuVersion: types.maybe(types.string),
  /** Minutes, while no restaurant is known. */
  defaultOrderEstimate: types.maybe(types.number),
};

/** What the cart holds. */
export const cartFields = { ...lastingFields, ...orderFields };

type WithFields = IModelType<ModelPropertiesDeclarationToProperties<typeof cartFields>, object>;

/**
 * The cart's joints build on it. `CartStore` adds the fields last: a model goes through all that it has for each joint,
 * and the cart has many of both.
 */
export const CartFields = (types.model("CartStore") as WithFields)
  .volatile(() => ({
    /** Lets a group's guest hand in their cart. Kept out of snapshots, which go into crash reports. */
    groupInviteeSubmissionToken: undefined as string | undefined,
    /** When the last check of the order came to an end; 0 before the first. */
    lastChecked: 0,
  }))
  .views((self) => ({
    /** It is being checked or placed, and can't be changed. */
    get loading(): boolean {
      return self.isBeingChecked || getRoot<RootStore>(self).OrderStore.isOnItsWay;
    },
    /** From when the order is sent, also while its guest is at the bank. Nothing of it may change by itself. */
    get isSent(): boolean {
      return self.submitted || getRoot<RootStore>(self).OrderStore.isSubmitting;
    },
  }))
  .actions((self) => ({
    /** Starts a new cart. */
    clear(): void {
      endFlows(self);
      const kept = Object.entries(getSnapshot(self)).filter(([name]) => name in lastingFields);
      applySnapshot(self, Object.fromEntries(kept));
      self.groupInviteeSubmissionToken = undefined;
    },
  }));

export interface CartFields extends Instance<typeof CartFields> {}

/** The steps of which the time counts. */
export type FunnelStep = "view_item" | "add_to_cart" | "begin_checkout" | "purchase";

export type SurpriseAndDelightMessaging = {
  qualifyingMessage?: string | null;
  qualifiedMessage?: string | null;
  cta?: string | null;
  /** For the notice that a chosen gift is lost, in place of its own texts. */
  thresholdLostTitle?: string | null;
  thresholdLostMessage?: string | null;
  thresholdLostCta?: string | null;
};
