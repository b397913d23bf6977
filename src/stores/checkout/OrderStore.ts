import { getRoot, types } from "mobx-state-tree";
import {
  DELIVERY_PROBLEMS,
  isFreeDeliverySentinel,
  ORDER_STAGES,
  ORDER_STATUS,
  type OrderStage,
  type OrderStatus,
} from "@/constants";
import { kilojoulesFormatter } from "@/formatters";
import { DeliveryFee } from "../delivery/DeliveryFee";
import { Prices } from "../menu/Prices";
import type { Payment } from "../payment/Payment";
import type { RootStore } from "../RootStore";
import type { Restaurant } from "../restaurants/Restaurant";
import { followMember, type InterruptedOrder, interruption } from "./interruption";
import { lostPayment } from "./lostPayment";

/** Something that keeps the guest from checking out. */
export type CheckoutError = {
  id: string;
  heading?: string;
  message: string;
  /** About the whole order, or about its lines. */
  type: "standard" | "item";
};

/** What a wallet is asked to charge, in dollars. */
export type WalletSummary = { price: string };

/** A line of the bill that a wallet shows, in dollars. */
export type WalletLine = { name: string; price: number };

const FREE = new DeliveryFee({ cents: 0, points: 0 });
const NO_DELIVERY_ADDRESS: CheckoutError = {
  id: "no-delivery-address",
  heading: "No delivery address selected",
  message: "Please select a delivery address to fulfill your order",
  type: "standard",
};
const NO_RESTAURANT: CheckoutError = {
  id: "no-restaurant",
  heading: "No restaurant selected",
  message: "Please select a restaurant to fulfill your order",
  type: "standard",
};
const NO_TABLE: CheckoutError = {
  id: "no-table",
  heading: "No table selected",
  message: "Please enter your table number to continue",
  type: "standard",
};

/** The checkout: how far placing the order has come, what it costs, and what keeps the guest from it. */
export const OrderStore = types
  .model("OrderStore", {
    stage: types.optional(
      types.enumeration<OrderStage>(Object.keys(ORDER_STAGES) as OrderStage[]),
      ORDER_STATUS.NEW,
    ),
  })
  .volatile(() => ({
    /** What a wallet was asked to charge, until it answers or the guest turns away from the payment. */
    walletPrice: undefined as WalletSummary["price"] | undefined,
    interruptedOrder: undefined as InterruptedOrder | undefined,
  }))
  .views((self) => ({
    get status(): OrderStatus {
      return ORDER_STAGES[self.stage];
    },
  }))
  .views((self) => ({
    get restaurant(): Restaurant | undefined {
      return getRoot<RootStore>(self).OrderingContextStore.restaurant;
    },
    get usesDeliveryFulfilment(): boolean {
      return getRoot<RootStore>(self).OrderingContextStore.usesDeliveryFulfilment;
    },
    get payment(): Payment {
      return getRoot<RootStore>(self).CartStore.payment;
    },
    /** The payment module waits for the guest. What it reports at any other time comes too late. */
    get isPaymentStepOpen(): boolean {
      return self.stage === "PAYMENT_ACTION_REQUIRED" || self.stage === "PAYMENT_CHALLENGED";
    },
    /** The order is on its way, or the guest has yet to hear what came of it. */
    get isSubmitting(): boolean {
      return self.status !== ORDER_STATUS.NEW;
    },
    /** From when it is placed until the guest closes its confirmation. */
    get isBeingConfirmed(): boolean {
      return self.stage === "SUBMITTED" || self.stage === "CONFIRMED" || self.stage === "READ";
    },
    /** The guest is about to pay there, and only the payment's screen hears of it. */
    get isWalletOpen(): boolean {
      return self.walletPrice !== undefined;
    },
    /** From when the guest pays until they have seen what came of it. Nothing else may take the screen. */
    get needsScreen(): boolean {
      return this.isWalletOpen || (self.stage !== ORDER_STATUS.NEW && self.stage !== "READ");
    },
    /** The server has yet to answer it. */
    get isOnItsWay(): boolean {
      return self.stage === "PROCESSING" || self.stage === "PAYMENT_ANSWERED";
    },
    /** Nobody knows whether it is placed: also while the guest is at their bank, which may tell the server by itself. */
    get mayBePlaced(): boolean {
      return this.isOnItsWay || this.isPaymentStepOpen || self.stage === ORDER_STATUS.NETWORK_ERROR;
    },
    /** The guest waits for its outcome, or reads the confirmation. A sign-out doesn't take that from them. */
    get mustBeSeen(): boolean {
      return this.isOnItsWay || this.isBeingConfirmed;
    },
    get isValidating(): boolean {
      return self.status === ORDER_STATUS.NEW && getRoot<RootStore>(self).CartStore.loading;
    },

    get kilojoulesTotal(): string | undefined {
      const { CartStore, FeatureFlagStore } = getRoot<RootStore>(self);
      if (!FeatureFlagStore.getRawFlag("nutritional-data")) return undefined;
      return kilojoulesFormatter(
        CartStore.orderItems.reduce((sum, { kilojoulesValue = 0 }) => sum + kilojoulesValue, 0),
      );
    },
    get surchargeTotal(): Prices {
      return new Prices(getRoot<RootStore>(self).CartStore.surchargePrices);
    },
    /** All lines, after the offer. `CartStore.subtotalPrices` are before it. */
    get subTotal(): Prices {
      const { discountPrices, subtotalPrices } = getRoot<RootStore>(self).CartStore;
      return subtotalPrices.minus(discountPrices);
    },
    /** The guest chose free delivery as their gift. */
    get freeDeliveryRewardApplied(): boolean {
      const { CartStore, OrderingContextStore } = getRoot<RootStore>(self);
      return (
        OrderingContextStore.isDelivery &&
        CartStore.surpriseAndDelightIsEligible &&
        isFreeDeliverySentinel(CartStore.selectedGiftPlu)
      );
    },
  }))
  .views((self) => ({
    /** Null for an order that isn't delivered, and until there is an estimate. */
    get deliveryCost(): DeliveryFee | null {
      if (!self.usesDeliveryFulfilment) return null;
      return self.freeDeliveryRewardApplied ? FREE : getRoot<RootStore>(self).DeliveryStore.deliveryCost;
    },
    get formattedDeliveryCost(): string | null {
      if (!self.usesDeliveryFulfilment) return null;
      if (self.freeDeliveryRewardApplied) return FREE.formatted;
      return getRoot<RootStore>(self).DeliveryStore.formattedDeliveryCost;
    },
  }))
  .views((self) => ({
    /** After the offer, before the surcharges. */
    get subtotalWithDelivery(): Prices {
      return self.subTotal.plus(self.deliveryCost ?? FREE);
    },
  }))
  .views((self) => ({
    /** What the guest pays. */
    get payableTotal(): Prices {
      return self.subtotalWithDelivery.plus(self.surchargeTotal);
    },
    /** The app sees these by itself, without asking the server. */
    get clientSideErrors(): CheckoutError[] {
      const { fulfilmentOrEmpty, isDineIn, orderType } = getRoot<RootStore>(self).OrderingContextStore;
      if (!self.usesDeliveryFulfilment) {
        if (!self.restaurant) return [NO_RESTAURANT];
        if (isDineIn && !fulfilmentOrEmpty.tableNumber) return [NO_TABLE];
        // The restaurant may already have the order that was sent.
        if (self.isSubmitting) return [];
        const { alert, disableOptions } = self.restaurant.getFormattedStatusMessage({ orderType });
        return alert && disableOptions ? [{ id: "restaurant-status", message: alert, type: "standard" }] : [];
      }
      const { deliveryAddress, refusal } = getRoot<RootStore>(self).DeliveryStore;
      if (!deliveryAddress) return [NO_DELIVERY_ADDRESS];
      if (!refusal) return [];
      const { body, heading, name } = DELIVERY_PROBLEMS[refusal];
      return [{ id: `delivery-${name}`, heading, message: body, type: "standard" }];
    },
    /** From the last validation, without those that read the same. */
    get validationErrors(): CheckoutError[] {
      const errors = new Map<string, CheckoutError>();
      for (const { id, path, text } of getRoot<RootStore>(self).CartStore.errors) {
        const type = path === "/orderItems" ? "item" : "standard";
        const key = `${type}|${text}`;
        if (!errors.has(key)) errors.set(key, { id, message: text, type });
      }
      return [...errors.values()];
    },
  }))
  .views((self) => ({
    get allErrors(): CheckoutError[] {
      return self.clientSideErrors.length > 0 ? self.clientSideErrors : self.validationErrors;
    },
    get standardErrors(): CheckoutError[] {
      return this.allErrors.filter(({ type }) => type === "standard");
    },
    get itemErrors(): CheckoutError[] {
      return this.allErrors.filter(({ type }) => type === "item");
    },

    /** What points and gift card leave: "12.5" for 1250 cents. */
    get orderSummaryPriceAsString(): string {
      return String(getRoot<RootStore>(self).CartStore.paymentShares.rest / 100);
    },
    get orderSummaryForGooglePay(): WalletSummary {
      return { price: this.orderSummaryPriceAsString };
    },
    /** Its last line is what the wallet charges, and in whose name. */
    get orderSummaryForApplePay(): WalletLine[] {
      const { discountPrices, orderItems, paymentShares } = getRoot<RootStore>(self).CartStore;
      const line = (name: string, cents: number) => ({ name, price: cents / 100 });
      return [
        ...orderItems.map(({ product, quantity, totals }) =>
          line(`${quantity > 1 ? `${quantity} x ` : ""}${product?.name ?? ""}`, totals.cents),
        ),
        ...(self.usesDeliveryFulfilment ? [line("Delivery Fee", self.deliveryCost?.cents ?? 0)] : []),
        ...(discountPrices.cents > 0 ? [line("Offers", -discountPrices.cents)] : []),
        line("Ardel's", paymentShares.rest),
      ];
    },
  }))
  .actions((self) => ({
    /** The one way from stage to stage. */
    setStatus(stage: OrderStage): void {
      self.stage = stage;
    },
  }))
  .actions((self) => ({
    handlePaymentError({ message }: { message?: string }): void {
      self.setStatus(ORDER_STATUS.PAYMENT_ERROR);
      self.payment.setErrorMessage(message);
    },
    handlePaymentChallengeCancellation(): void {
      if (self.isPaymentStepOpen) self.setStatus(ORDER_STATUS.NEW);
    },
    handlePaymentChallengeError(): void {
      if (self.isPaymentStepOpen) self.setStatus(ORDER_STATUS.PAYMENT_ERROR);
    },
    dismissPaymentError(): void {
      if (!self.isOnItsWay) self.setStatus(ORDER_STATUS.NEW);
      self.payment.setErrorMessage(undefined);
    },
    setWalletPrice(price: WalletSummary["price"] | undefined): void {
      self.walletPrice = price;
    },

    /** The placed order goes on to its confirmation, and into the history. */
    finishOrder(): void {
      const { OrderConfirmationState, PastOrdersStore } = getRoot<RootStore>(self);
      const { orderId: id } = OrderConfirmationState;
      self.setStatus("CONFIRMED");
      PastOrdersStore.loadNewOrder();
      if (id) PastOrdersStore.awaitOrder({ id });
    },
    /** The guest has left the app with the confirmation in front. */
    noteRead(): void {
      if (self.stage === "CONFIRMED") self.setStatus("READ");
    },
    closeConfirmation(): void {
      if (self.isBeingConfirmed) self.setStatus(ORDER_STATUS.NEW);
    },

    /**
     * Reports the purchase, which reads the cart, and starts a new one. A group ends with its order, and leaves the
     * guest at the table. A cart that wasn't ordered stays.
     */
    clearPlacedCart(): void {
      const { CartStore, GroupOrderStore, OrderConfirmationState } = getRoot<RootStore>(self);
      if (!CartStore.submitted) return;
      OrderConfirmationState.firePurchaseEvent();
      if (GroupOrderStore.isInGroup) GroupOrderStore.reset();
      CartStore.clear();
    },

    /** Ends the checkout, and leaves nothing of the order. */
    clearSessionData(): void {
      const root = getRoot<RootStore>(self);
      if (!self.mustBeSeen) self.setStatus(ORDER_STATUS.NEW);
      self.walletPrice = undefined;
      root.OrderingContextStore.reset();
      root.OrderConfirmationState.clearSessionData();
      root.CartStore.clear();
      root.DeliveryStore.clearSessionData();
      root.RecommendationEngineStore.clearSessionData();
      root.PaymentStore.clearSessionData();
    },
  }))
  .actions((self) => ({
    /** After a confirmed order. What the guest has begun since stays: the lines, and where and how they get them. */
    startNextOrder(): void {
      const root = getRoot<RootStore>(self);
      self.setStatus(ORDER_STATUS.NEW);
      self.clearPlacedCart();
      root.OrderConfirmationState.reset();
      if (root.CartStore.isEmpty && !root.GroupOrderStore.isInGroup) {
        self.clearSessionData();
        return;
      }
      root.RecommendationEngineStore.clearSessionData();
      root.PaymentStore.clearSessionData();
    },
  }))
  .actions(interruption)
  .actions(followMember)
  .actions(lostPayment);
