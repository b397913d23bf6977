import { getRoot } from "mobx-state-tree";
import { type Dayjs, dayjs } from "@/time/dayjs";
import { minuteNow } from "@/time/minuteNow";
import type { RootStore } from "../RootStore";
import type { PricedCart } from "./PricedCart";

/** When an order placed now can be picked up. */
export const readyTime = (self: PricedCart) => {
  /** Each threshold that the order's price passes adds its minutes. */
  function getMinutes(): number | undefined {
    const { OrderingContextStore, OrderStore } = getRoot<RootStore>(self);
    const { orderType, restaurant } = OrderingContextStore;
    if (!restaurant) return self.defaultOrderEstimate;
    return restaurant.thresholds
      .filter((threshold) => threshold.orderType === orderType)
      .filter(({ lowerThresholdAmount }) => lowerThresholdAmount < OrderStore.subTotal.cents)
      .reduce((minutes, { time }) => minutes + time, restaurant.averageOrderTime ?? 0);
  }

  return {
    get orderEstimateMinutes(): number | undefined {
      return getMinutes();
    },
    /** No text, despite its name. */
    get formattedEstimate(): Dayjs {
      return dayjs(minuteNow()).add(getMinutes() ?? 0, "minute");
    },
    get orderEstimateFormatted(): string | undefined {
      return getMinutes() ? `Ready in ${this.formattedEstimate.from(minuteNow(), true)}` : undefined;
    },
    /** Also of a scheduled pick-up. */
    get estimatedPickUpTime(): string | undefined {
      const { fulfilmentOrEmpty, isPickUp } = getRoot<RootStore>(self).OrderingContextStore;
      if (!isPickUp) return undefined;
      return fulfilmentOrEmpty.isAsap ? this.orderEstimateFormatted : fulfilmentOrEmpty.formattedOrderTime;
    },
  };
};
