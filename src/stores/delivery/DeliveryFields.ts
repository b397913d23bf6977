import { type Instance, types } from "mobx-state-tree";
import {
  DATE_TIME_FORMATS,
  DELIVERABILITY_STATUS,
  type DeliverabilityStatus,
  type DeliveryProvider,
  ORDER_TIMES,
} from "@/constants";
import { dayjs } from "@/time/dayjs";
import type { Restaurant } from "../restaurants/Restaurant";
import { DeliveryAddress } from "./DeliveryAddress";
import type { DeliveryEstimate } from "./DeliveryEstimate";
import type { DeliveryFee } from "./DeliveryFee";

/** An address, and what it means to deliver there. */
export const DeliveryFields = types
  .model("Delivery", {
    /** An estimate is on its way. */
    loading: false,
    /** For the guest, when the last estimate failed for no known reason. */
    error: types.maybeNull(types.string),
    deliverabilityStatus: types.maybe(
      types.enumeration<DeliverabilityStatus>(Object.values(DELIVERABILITY_STATUS)),
    ),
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
    /** One for each restaurant that can deliver. */
    deliveryEstimates: [] as readonly DeliveryEstimate[],
  }))
  .views((self) => ({
    get shortestDeliveryTime(): DeliveryEstimate | null {
      const [fastest] = self.deliveryEstimates
        .filter(({ restaurant }) => restaurant?.deliveryEnabled)
        .sort((a, b) => a.minutes - b.minutes);
      return fastest ?? null;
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
    get formattedDeliveryTime(): string | undefined {
      return self.shortestDeliveryTime?.fromNow;
    },
    get formattedDeliveryTimePreference(): string {
      const time = self.preferredDeliveryTime;
      return time === ORDER_TIMES.ASAP ? time : dayjs(time).format(DATE_TIME_FORMATS.TIME_DEFAULT);
    },
    get allowCheckout(): boolean {
      const isDeliverable = self.deliverabilityStatus === DELIVERABILITY_STATUS.DELIVERABLE;
      return !!self.deliveryAddress && isDeliverable && !self.loading;
    },
    get isDeliveryDiscountActive(): boolean {
      return self.deliveryEstimates.some(({ isDiscountActive }) => isDiscountActive);
    },
  }));

export interface DeliveryFields extends Instance<typeof DeliveryFields> {}
