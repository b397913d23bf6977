import { DELIVERY_PROVIDER, type DeliveryProvider } from "@/constants";
import { dayjs } from "@/time/dayjs";
import { minuteNow } from "@/time/minuteNow";
import { Prices } from "../menu/Prices";
import type { Restaurant } from "../restaurants/Restaurant";
import type { DeliveryEstimateRecord } from "./getDeliveryEstimate";

type Restaurants = { getRestaurantById(id: string): Restaurant | undefined };

/** How soon and for how much one restaurant delivers the order. */
export class DeliveryEstimate {
  readonly fee: Prices;
  /** From the answer to the delivery. */
  readonly minutes: number;
  readonly deliveryProvider: DeliveryProvider | undefined;

  /** Throws when the courier is one that no order can be given to. */
  constructor(
    private readonly record: DeliveryEstimateRecord,
    private readonly restaurants: Restaurants,
  ) {
    this.fee = new Prices(record.fee);
    this.minutes = dayjs(record.time).diff(dayjs(), "minute");
    this.deliveryProvider = Object.values(DELIVERY_PROVIDER).find((name) => name === record.deliveryProvider);
    if (record.deliveryProvider && !this.deliveryProvider) {
      throw new Error(`Unknown delivery provider ${record.deliveryProvider}`);
    }
  }

  /** Nothing until the restaurants are loaded. */
  get restaurant(): Restaurant | undefined {
    return this.restaurants.getRestaurantById(this.record.restaurantId);
  }

  /** A discount campaign is running. */
  get isDiscountActive(): boolean {
    return this.record.isDiscountActive;
  }

  /** This cart has earned it: the delivery is free. */
  get isDiscountApplied(): boolean {
    return this.record.isDiscountApplied;
  }

  /** Who pays for the discount. */
  get sponsor(): DeliveryEstimateRecord["sponsor"] {
    return this.record.sponsor;
  }

  get quoteId(): string | null {
    return this.record.quoteId ?? null;
  }

  get quoteExpiryDate(): string | null {
    return this.record.quoteExpiryDate ?? null;
  }

  /** If the order is placed now, as ISO 8601 text with the device's offset. */
  get time(): string {
    return dayjs(minuteNow()).add(this.minutes, "minute").format();
  }

  /** "22 minutes", "an hour". */
  get fromNow(): string {
    return dayjs(0).add(this.minutes, "minute").from(0, true);
  }
}
