/*
 * Works out what an offer takes off an order, and whether it applies to it at all. The type of the
 * offer picks the formula, and the result is then held to the offer's own limit and to the
 * subtotal. Prices are in cents, while an offer's amounts are in dollars or per cent.
 */
import type { Offer } from "../offers/offers";
import { type OrderLine, pluOf, subtotalOf, unitPrice } from "./orderLines";

/** Cents that the offer takes off these lines. Of products, lines and options it takes one unit of the cheapest. */
export function discountOf(offer: Offer, lines: OrderLine[]): number {
  const discount = unlimitedDiscount(offer, lines);
  // A limit of 0 means that there is none. For 10% off with a limit of 10, an order of 15000 cents
  // would give 1500, and 1000 is what remains.
  const most = offer.discountLimit ? offer.discountLimit * 100 : undefined;
  const limited = most === undefined ? discount : between(0, discount, most);
  // The discount can't exceed the subtotal. Rounding comes last, so fractions of a cent survive
  // until here.
  return Math.round(Math.min(limited, subtotalOf(lines)));
}

/** Whether the order has anything that the offer applies to. */
export function fitsOffer(offer: Offer, lines: OrderLine[]): boolean {
  // An offer that names no PLUs fits every order. Otherwise one matching product or option will
  // do, even a free one.
  return !offer.plus?.length || productPrices(offer, lines).length + optionPrices(offer, lines).length > 0;
}

function unlimitedDiscount(offer: Offer, lines: OrderLine[]): number {
  // Meaningful for the dollar types alone; the percentage types use `percentageOf`.
  const dollars = offer.discountAmount * 100;
  // Dividing last keeps half a cent exactly that, and so rounds it upwards.
  const percentageOf = (cents: number) => (cents * offer.discountAmount) / 100;
  const subtotal = subtotalOf(lines);
  // The product's own price, without the options chosen for it.
  const product = cheapest(productPrices(offer, lines));
  switch (offer.discountType) {
    case "DOLLARS_OFF_ORDER":
      return between(0, dollars, subtotal);
    case "PERCENTAGE_OFF_ORDER":
      return between(0, percentageOf(subtotal), subtotal);
    case "DOLLARS_OFF_PRODUCT":
      return between(0, dollars, product);
    case "PERCENTAGE_OFF_PRODUCT":
      return percentageOf(product);
    case "PERCENTAGE_OFF_ENFORCED_PRODUCT":
      return between(0, percentageOf(product), product);
    case "PERCENTAGE_OFF_ORDER_ITEM":
      // Goes by the `unitPrice` of each matching line, where the product types above take the bare
      // product price.
      return percentageOf(
        cheapest(lines.filter((line) => names(offer, pluOf(line.product.id))).map(unitPrice)),
      );
    case "PRICE_OVERRIDE": {
      // Free items are dropped, or one of them would count as the cheapest. An option at 295 with
      // an override of $1 gives 295 - 100 = 195 off.
      const prices = [...productPrices(offer, lines), ...optionPrices(offer, lines)].filter(
        (cents) => cents > 0,
      );
      return prices.length > 0 ? cheapest(prices) - dollars : 0;
    }
    default:
      return 0;
  }
}

function productPrices(offer: Offer, lines: OrderLine[]): number[] {
  return lines
    .filter(({ product }) => names(offer, pluOf(product.id)))
    .map(({ product }) => product.prices.cents);
}

function optionPrices(offer: Offer, lines: OrderLine[]): number[] {
  const options = lines.flatMap((line) => line.options.map(({ option }) => option));
  return options.filter(({ plu }) => names(offer, plu)).map(({ prices }) => prices.cents);
}

function names({ plus }: Offer, plu: string): boolean {
  // A null or empty list names everything.
  return !plus?.length || plus.includes(plu);
}

function cheapest(prices: number[]): number {
  // `Math.min` of nothing is Infinity, so an empty list needs its own answer of 0.
  return prices.length > 0 ? Math.min(...prices) : 0;
}

function between(least: number, value: number, most: number): number {
  // The upper bound is applied last and wins if the two conflict.
  return Math.min(Math.max(value, least), most);
}
