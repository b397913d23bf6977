import { priceFormatter } from "@/formatters";

/** Something that cost an amount. */
export class Price {
  /** Cents. */
  readonly price: number;

  constructor(price: number | null | undefined) {
    this.price = price ?? 0;
  }

  get formattedPrice(): string {
    return priceFormatter(this.price);
  }
}
