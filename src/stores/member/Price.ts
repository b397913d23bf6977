import { priceFormatter } from "@/formatters";

/** Something that cost an amount. */
export class Price {
  /** Cents. */
  readonly price: number;

  constructor(price: number | null | undefined) {
    this.price = price ?? 0;
  }

  /** "-$2.50" for what was paid back, or with points. */
  get formattedPrice(): string {
    return `${this.price < 0 ? "-" : ""}${priceFormatter(Math.abs(this.price))}`;
  }
}
