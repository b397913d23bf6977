import { when } from "mobx";
import { applySnapshot, getEnv, getRoot, type Instance, type SnapshotIn, types } from "mobx-state-tree";
import {
  ANALYTICS_EVENTS,
  ORDER_TYPES,
  PAYMENT_TYPES,
  type PaymentType,
  type ScheduleType,
} from "@/constants";
import { dollarsFromCentsFormatter, titleCase, toOrdinal } from "@/formatters";
import { formatDateString, formatDateTimeStringAt, formatDateTimeStringComma } from "@/time/dateTime";
import { wallClockAt } from "@/time/timeZones";
import type { OrderAnswer } from "../cart/orderQueries";
import type { Surcharge } from "../cart/Surcharge";
import type { StoreEnvironment } from "../environment";
import type { AnalyticsProduct } from "../lines/formatOrderItemForProduct";
import { SubCarts } from "../lines/SubCart";
import { Fulfilment, type FulfilmentSettings, type FulfilmentType } from "../ordering/Fulfilment";
import type { RootStore } from "../RootStore";
import { restaurantReference } from "../restaurants/restaurantReference";
import type { OrderedLine } from "./OrderedLine";

/** What the order's answer may leave open. */
const UNKNOWN: [null, undefined] = [null, undefined];

/** The order as analytics hears of it. */
type Purchase = {
  cartId: string;
  /** Dollars. */
  total: number;
  /** What its offer says of itself. */
  coupon?: string;
  products: AnalyticsProduct[];
};

type PlacedSurcharges = readonly Pick<Surcharge, "amount" | "name">[];

type PaymentShares = NonNullable<OrderAnswer["orderTotalSplitArray"]>;

/** The order as it was placed. Date-times are ISO 8601 texts. */
const PlacedOrder = types.model({
  /** Cents. */
  deliveryFee: types.optional(types.number, 0, UNKNOWN),
  /** What the offer took off, in cents. */
  discount: 0,
  surcharges: types.optional(types.frozen<PlacedSurcharges>(), []),
  orderTotalSplitArray: types.optional(types.frozen<PaymentShares>(), [], UNKNOWN),
  deliveryTrackingUrl: types.maybeNull(types.string),
  estimatedDeliveryTime: types.maybeNull(types.string),
  pickupTime: types.maybeNull(types.string),
  /** When a catering order is charged. */
  cutOffTime: types.maybeNull(types.string),
  /** A group guest has no order of their own. */
  orderId: types.maybeNull(types.string),
  orderReference: types.maybeNull(types.string),
  isPaidInFull: types.optional(types.boolean, false, UNKNOWN),
  paymentTypes: types.array(types.enumeration<PaymentType>(Object.values(PAYMENT_TYPES))),
  restaurant: types.maybe(restaurantReference),
  /** Who gets a gift card that was bought. */
  recipientsEmail: types.maybe(types.string),
  subCarts: SubCarts,
  /** What the confirmation lists. The menu, by which the sub-carts read, may come anew. */
  lines: types.optional(types.frozen<readonly OrderedLine[]>(), []),
  purchase: types.maybe(types.frozen<Purchase>()),
  /** How and where the guest gets the order. */
  fulfilment: types.maybe(Fulfilment),
});

/** Keeps the placed order for the confirmation, which empties the cart. */
export const OrderConfirmationState = PlacedOrder.named("OrderConfirmationState")
  .props({
    /** The purchase of this order is reported. */
    hasFiredPurchaseEvent: false,
  })
  .volatile(() => ({
    /** `MemberStore.profileVersion` when the order was placed. */
    profileVersionBefore: 0,
  }))
  .views((self) => {
    const getSettings = (): FulfilmentSettings => self.fulfilment ?? {};
    return {
      /** From when an order is placed until the next is begun. */
      get isHeld(): boolean {
        return self.subCarts.size > 0;
      },
      /** It went to a group as a guest's part. The group itself ends as soon as the confirmation shows. */
      get isForGroupHost(): boolean {
        return self.orderTotalSplitArray.some(({ paymentType }) => paymentType === PAYMENT_TYPES.GROUP_HOST);
      },
      /** The profile has come since the order, and knows what that did to the member's points. */
      get isNewBalanceKnown(): boolean {
        return getRoot<RootStore>(self).MemberStore.profileVersion > self.profileVersionBefore;
      },
      get orderType(): FulfilmentType | undefined {
        return self.fulfilment?.type;
      },
      /** Only a pick-up has one. */
      get orderPickupType(): ScheduleType | undefined {
        return getSettings().schedule;
      },
      get tableNumber(): string | undefined {
        return getSettings().tableNumber;
      },
      get cateringCutoffDate(): Date | null {
        const isCatering = self.fulfilment?.type === ORDER_TYPES.CATERING;
        return isCatering && self.cutOffTime ? new Date(self.cutOffTime) : null;
      },
    };
  })
  // All times read as the clocks at the restaurant show them.
  .views((self) => ({
    get formattedPickupTime(): string | undefined {
      return self.pickupTime ? formatDateString(self.pickupTime, self.restaurant?.clockZone) : undefined;
    },
    get formattedDeliveryTime(): string | undefined {
      return self.estimatedDeliveryTime
        ? formatDateString(self.estimatedDeliveryTime, self.restaurant?.clockZone)
        : undefined;
    },
    get formattedPickupDateTimeAt(): string | undefined {
      return self.pickupTime
        ? formatDateTimeStringAt(self.pickupTime, self.restaurant?.clockZone)
        : undefined;
    },
    get formattedPickupDateTimeComma(): string | undefined {
      return self.pickupTime
        ? formatDateTimeStringComma(self.pickupTime, self.restaurant?.clockZone)
        : undefined;
    },
    get formattedCateringCutoffDate(): string | null {
      if (!self.cateringCutoffDate) return null;
      return wallClockAt(self.cateringCutoffDate, self.restaurant?.clockZone).format("D MMMM YYYY");
    },
    get isPaidWithZestaPerkPoints(): boolean {
      return self.paymentTypes.includes(PAYMENT_TYPES.LOYALTY);
    },
  }))
  .views((self) => {
    function describeCharge(): string | undefined {
      const { formattedCateringCutoffDate: date, isPaidInFull, isPaidWithZestaPerkPoints } = self;
      if (!date) return undefined;
      if (isPaidWithZestaPerkPoints) return `Your Zesta-Perk points will be deducted on ${date}.`;
      if (isPaidInFull) return "Your payment has been processed, thank you!";
      return `Your payment amount is pending and will be processed on ${date}.`;
    }

    function describeCatering(): string {
      const time = self.formattedPickupDateTimeAt;
      const restaurant = self.restaurant?.name ?? "";
      const pickUp = `Your catering order will be ready for pick up ${time ? `${time} \n ` : ""}from ${restaurant}.`;
      const charge = describeCharge();
      return charge ? `${pickUp}\n\n${charge}` : pickUp;
    }

    return {
      /** Counts the member's orders. Empty for whoever has none to count, and while nobody knows how many there are. */
      get confirmationGreeting(): string {
        const { FeatureFlagStore, MemberStore, PastOrdersStore } = getRoot<RootStore>(self);
        const givenName = MemberStore.profile?.givenName;
        if (!FeatureFlagStore.hasWholeDollarPoints || !givenName || self.isForGroupHost) return "";
        if (!PastOrdersStore.loaded) return "";
        const count = PastOrdersStore.loadedOrderCountExcluding(self.orderId) + 1;
        return `This is your ${toOrdinal(count)} order, ${givenName}. You’re on fire! `;
      },
      get confirmationOrderTypeMessage(): string {
        switch (self.orderType) {
          case ORDER_TYPES.DELIVERY:
          case ORDER_TYPES.CATERING_DELIVERY:
            return "Your food will be delivered soon";
          case ORDER_TYPES.PICK_UP:
            return "When collecting, please head into the restaurant for your order. That’s where all the action is.";
          case ORDER_TYPES.CATERING:
            return describeCatering();
          default:
            return self.isForGroupHost
              ? `You’re all set! Your order has been added to the group. Once the group order’s submitted, we’ll deliver it to table ${self.tableNumber}.`
              : `We’ll deliver to Table ${self.tableNumber} soon`;
        }
      },
    };
  })
  .views((self) => ({
    get confirmationSubheading(): string {
      return self.confirmationGreeting + self.confirmationOrderTypeMessage;
    },
  }))
  .actions((self) => {
    /** Takes the place of what was held. */
    function update(order: SnapshotIn<typeof PlacedOrder>): void {
      applySnapshot(self, { ...order, hasFiredPurchaseEvent: self.hasFiredPurchaseEvent });
      self.profileVersionBefore = getRoot<RootStore>(self).MemberStore.profileVersion;
    }

    function reset(): void {
      applySnapshot(self, {});
    }

    return {
      update,
      reset,
      /** Whoever waits for the confirmation, or reads it, still does. */
      clearSessionData(): void {
        when(() => !getRoot<RootStore>(self).OrderStore.mustBeSeen, reset);
      },

      /** Reports each order once, with how long the guest took in the cart that it came from: empty that afterwards. */
      firePurchaseEvent(): void {
        const { hasFiredPurchaseEvent, isForGroupHost, purchase, restaurant } = self;
        const { CartStore } = getRoot<RootStore>(self);
        if (hasFiredPurchaseEvent || !purchase || !restaurant || isForGroupHost) return;
        CartStore.setFunnelTimestamp("purchase");
        const report = {
          ...purchase,
          orderReference: self.orderReference,
          shipping: dollarsFromCentsFormatter(self.deliveryFee),
          paymentType: self.paymentTypes.map(titleCase).join(","),
          restaurantName: restaurant.name,
          orderType: self.orderType,
          time_to_add_to_cart_seconds: CartStore.getFunnelDuration("view_item", "add_to_cart"),
          time_to_checkout_seconds: CartStore.getFunnelDuration("add_to_cart", "begin_checkout"),
          time_to_purchase_seconds: CartStore.getFunnelDuration("begin_checkout", "purchase"),
          total_funnel_time_seconds: CartStore.getFunnelDuration("view_item", "purchase"),
        };
        getEnv<StoreEnvironment>(self).analytics.track(ANALYTICS_EVENTS.ORDER_COMPLETED, report);
        self.hasFiredPurchaseEvent = true;
      },
    };
  });

export interface OrderConfirmationState extends Instance<typeof OrderConfirmationState> {}
