import { dollarsFromCentsFormatter, priceFormatter } from "@/formatters";
import type { PricesRecord } from "../menu/Prices";

/** What a delivery costs, in cents and priced in loyalty points. */
export class DeliveryFee {
  readonly cents: number;
  readonly points: number;

  constructor({ cents, points }: PricesRecord) {
    this.cents = cents;
    this.points = points;
  }

  get dollarValue(): number {
    return dollarsFromCentsFormatter(this.cents);
  }

  get formatted(): string {
    return priceFormatter(this.cents);
  }
}
