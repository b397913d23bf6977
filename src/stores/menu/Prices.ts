import { dollarsFromCentsFormatter, numberFormatter, priceFormatter } from "@/formatters";

export type PricesRecord = { cents: number; points: number };

/** One amount, in cents and priced in loyalty points. It never changes: sums are new `Prices`. */
export class Prices {
  readonly cents: number;
  readonly points: number;

  constructor({ cents = 0, points = 0 }: Partial<PricesRecord> = {}) {
    this.cents = cents;
    this.points = points;
  }

  get dollarValue(): number {
    return dollarsFromCentsFormatter(this.cents);
  }

  get formattedPrice(): string {
    return priceFormatter(this.cents);
  }

  get formattedPoints(): string {
    return numberFormatter(this.points);
  }

  plus(other: PricesRecord): Prices {
    return new Prices({ cents: this.cents + other.cents, points: this.points + other.points });
  }

  minus(other: PricesRecord): Prices {
    return new Prices({ cents: this.cents - other.cents, points: this.points - other.points });
  }

  times(quantity: number): Prices {
    return new Prices({ cents: this.cents * quantity, points: this.points * quantity });
  }
}
