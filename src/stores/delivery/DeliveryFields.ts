import { getRoot, type Instance, types } from "mobx-state-tree";
import {
  DATE_TIME_FORMATS,
  DELIVERABILITY_STATUS,
  type DeliverabilityStatus,
  type DeliveryProvider,
  type DeliveryRefusal,
  ORDER_TIMES,
  ORDER_TYPES,
} from "@/constants";
import { dayjs } from "@/time/dayjs";
import type { RootStore } from "../RootStore";
import type { Restaurant } from "../restaurants/Restaurant";
import { DeliveryAddress } from "./DeliveryAddress";
import type { DeliveryEstimate } from "./DeliveryEstimate";
import type { DeliveryFee } from "./DeliveryFee";

type Answer = {
  since: number;
  /** One for each restaurant that can deliver. The best outlasts a passing refusal, but nobody orders by it then. */
  estimates: readonly DeliveryEstimate[];
} & ({ state: "known" } | { state: "refused"; reason: DeliveryRefusal });

/** Whether somebody delivers to the address. The last answer stands while it is asked for anew. */
export type Deliverability = Answer | { state: "asking"; since: number; last: Answer | undefined };

const { DELIVERABLE, UNKNOWN } = DELIVERABILITY_STATUS;

/** An address, and what it means to deliver there. */
export const DeliveryFields = types
  .model("Delivery", {
    deliveryAddress: types.maybe(DeliveryAddress),
    /** What the driver has to know. */
    deliveryNotes: types.maybe(types.string),
    preferredDeliveryTime: types.optional(
      types.union(types.literal(ORDER_TIMES.ASAP), types.Date),
      ORDER_TIMES.ASAP,
    ),
    /** Newest first. */
    previousSearches: types.array(DeliveryAddress),
    /** Of a catering delivery. The order is sent with it. */
    quoteId: types.maybeNull(types.string),
    quoteExpiryDate: types.maybeNull(types.string),
  })
  .volatile(() => ({
    /** Undefined until somebody asks. */
    deliverability: undefined as Deliverability | undefined,
  }))
  .views((self) => ({
    /** The last one that came. */
    get answer(): Answer | undefined {
      return self.deliverability?.state === "asking" ? self.deliverability.last : self.deliverability;
    },
    get loading(): boolean {
      return self.deliverability?.state === "asking";
    },
  }))
  .views((self) => ({
    get deliverabilityStatus(): DeliverabilityStatus | undefined {
      return self.answer?.state === "refused" ? self.answer.reason : self.answer && DELIVERABLE;
    },
    get deliveryEstimates(): readonly DeliveryEstimate[] {
      return self.answer?.estimates ?? [];
    },
  }))
  .views((self) => ({
    /** Of the restaurants that take deliveries now. If none does, the fastest one tells why. */
    get shortestDeliveryTime(): DeliveryEstimate | null {
      const { isCateringDelivery } = getRoot<RootStore>(self).OrderingContextStore;
      const orderType = isCateringDelivery ? ORDER_TYPES.CATERING_DELIVERY : ORDER_TYPES.DELIVERY;
      const fastestFirst = self.deliveryEstimates
        .filter(({ restaurant }) => restaurant?.deliveryEnabled)
        .sort((a, b) => a.minutes - b.minutes);
      const isOpen = ({ restaurant }: DeliveryEstimate) => restaurant?.getIsAcceptingOrders({ orderType });
      return fastestFirst.find(isOpen) ?? fastestFirst[0] ?? null;
    },
  }))
  .views((self) => ({
    get deliveryRestaurant(): Restaurant | undefined {
      return self.shortestDeliveryTime?.restaurant;
    },
    get deliveryProvider(): DeliveryProvider | undefined {
      return self.shortestDeliveryTime?.deliveryProvider;
    },
    get deliveryCost(): DeliveryFee | null {
      return self.shortestDeliveryTime?.fee ?? null;
    },
    get formattedDeliveryCost(): string {
      return self.shortestDeliveryTime?.fee.formatted ?? "TBC";
    },
    get formattedDeliveryAddress(): string {
      return self.deliveryAddress?.formattedAddress ?? "Address";
    },
    /** Undefined while nobody delivers, though the restaurant may still be known. */
    get formattedDeliveryTime(): string | undefined {
      return this.refusal ? undefined : self.shortestDeliveryTime?.fromNow;
    },
    get formattedDeliveryTimePreference(): string {
      const time = self.preferredDeliveryTime;
      return time === ORDER_TIMES.ASAP ? time : dayjs(time).format(DATE_TIME_FORMATS.TIME_DEFAULT);
    },
    get allowCheckout(): boolean {
      return !!self.deliveryAddress && self.deliverabilityStatus === DELIVERABLE && !self.loading;
    },
    /** For the guest, when the last estimate failed for no known reason. */
    get error(): string | null {
      return self.deliverabilityStatus === UNKNOWN
        ? "Unable to get delivery estimate, please try again."
        : null;
    },
    /** Why no restaurant delivers to the address. Undefined while one does, and until that is known. */
    get refusal(): DeliveryRefusal | undefined {
      const { answer } = self;
      if (answer?.state === "refused") return answer.reason;
      // An estimate may name a restaurant that the app hasn't loaded.
      const { loaded, loading } = getRoot<RootStore>(self).RestaurantStore;
      const isUnknown = answer && !this.deliveryRestaurant && (loaded || !loading);
      return isUnknown ? UNKNOWN : undefined;
    },
    get isDeliveryDiscountActive(): boolean {
      return self.deliveryEstimates.some(({ isDiscountActive }) => isDiscountActive);
    },
  }));

export interface DeliveryFields extends Instance<typeof DeliveryFields> {}
