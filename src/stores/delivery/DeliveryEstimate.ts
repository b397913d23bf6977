import { DELIVERY_PROVIDER, type DeliveryProvider } from "@/constants";
import { dayjs } from "@/time/dayjs";
import { minuteNow } from "@/time/minuteNow";
import type { Restaurant } from "../restaurants/Restaurant";
import { DeliveryFee } from "./DeliveryFee";
import type { DeliveryEstimateRecord } from "./getDeliveryEstimate";

type Restaurants = { getRestaurantById(id: string): Restaurant | undefined };

/** Who pays for a discount on the delivery. */
export type DeliverySponsor = { handle: string; name: string };

/** How soon and for how much one restaurant delivers the order. */
export class DeliveryEstimate {
  readonly fee: DeliveryFee;

  constructor(
    private readonly record: DeliveryEstimateRecord,
    /** From the answer to the delivery. */
    readonly minutes: number,
    readonly deliveryProvider: DeliveryProvider | undefined,
    private readonly restaurants: Restaurants,
  ) {
    this.fee = new DeliveryFee(record.fee);
  }

  /** Nothing until the restaurants are loaded. */
  get restaurant(): Restaurant | undefined {
    return this.restaurants.getRestaurantById(this.record.restaurantId);
  }

  /** A discount campaign is running. */
  get isDiscountActive(): boolean {
    return this.record.isDiscountActive;
  }

  /** This cart has earned it. */
  get isDiscountApplied(): boolean {
    return this.record.isDiscountApplied;
  }

  /** Thanks to the discount, which may also leave a part of the fee. */
  get isFree(): boolean {
    return this.isDiscountApplied && this.fee.cents === 0;
  }

  get sponsor(): DeliverySponsor | null {
    return this.record.sponsor ?? null;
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

  /** `time` moves with the clock, so this stays as it was answered. */
  get fromNowInMinutes(): number {
    return this.minutes;
  }

  /** "22 minutes", "an hour". */
  get fromNow(): string {
    return dayjs(0).add(this.minutes, "minute").from(0, true);
  }
}

/** Of an answer that has just come. Throws when the courier is one that no order can be given to. */
export function toDeliveryEstimate(
  record: DeliveryEstimateRecord,
  restaurants: Restaurants,
): DeliveryEstimate {
  const provider = Object.values(DELIVERY_PROVIDER).find((name) => name === record.deliveryProvider);
  if (record.deliveryProvider && !provider)
    throw new Error(`Unknown delivery provider ${record.deliveryProvider}`);
  return new DeliveryEstimate(record, dayjs(record.time).diff(dayjs(), "minute"), provider, restaurants);
}
