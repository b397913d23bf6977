/*
 * Works out in cents how much an offer takes off an order. A switch over the offer's type finds
 * the raw discount from the order's total or from the prices of what the offer's PLUs allow. The
 * exported function then applies the offer's own limit and the order's subtotal, and rounds once
 * at the very end. Without an offer the result is empty prices.
 */
import { DISCOUNT_TYPES } from "@/constants";
import { centsFromDollars } from "@/formatters";
import type { OrderItem } from "../lines/OrderItem";
import { Prices, type PricesRecord } from "../menu/Prices";
import type { Offer } from "../offers/Offer";

type DiscountedOrder = {
  orderItems: readonly Pick<OrderItem, "product" | "options" | "subtotalPrices">[];
  offer: Pick<Offer, "discountType" | "discountAmount" | "discountLimit" | "plus"> | null | undefined;
  subtotalPrices: PricesRecord;
};

/** What the offer takes off the order. Of products, lines and extras it is one unit of the cheapest. */
export function calculateDiscountPrices({ orderItems, offer, subtotalPrices }: DiscountedOrder): Prices {
  if (!offer) return new Prices();
  const discount = unlimitedDiscount({ orderItems, offer, linesTotal: subtotalPrices.cents });
  const { discountLimit } = offer;
  // A limit of zero counts as none. With a limit of 5 dollars, a discount of 1200 cents becomes
  // 500.
  const limited = discountLimit ? clamp(discount, centsFromDollars(discountLimit)) : discount;
  // More than 100 % of a product may pay for others, but nothing is paid out.
  return new Prices({ cents: Math.round(Math.min(limited, subtotalPrices.cents)) });
}

function unlimitedDiscount({
  orderItems,
  offer,
  linesTotal,
}: Pick<DiscountedOrder, "orderItems"> & {
  offer: NonNullable<DiscountedOrder["offer"]>;
  linesTotal: number;
}) {
  const { discountAmount, discountType, plus } = offer;
  // An empty list allows everything; otherwise whatever has no PLU of its own is left out.
  const appliesTo = ({ plu }: { plu?: string }) => plus.length === 0 || (!!plu && plus.includes(plu));
  const eligibleLines = orderItems.filter(({ product }) => product && appliesTo(product));
  const productPrices = eligibleLines.map(({ product }) => product?.prices.cents ?? 0);
  const cheapestProduct = cheapest(productPrices);
  const dollars = centsFromDollars(discountAmount);
  // Dividing last keeps half a cent exactly that, and so rounds it upwards.
  const percentageOf = (cents: number) => (cents * discountAmount) / 100;

  switch (discountType) {
    case DISCOUNT_TYPES.DOLLARS_OFF_ORDER:
      return clamp(dollars, linesTotal);
    case DISCOUNT_TYPES.PERCENTAGE_OFF_ORDER:
      return clamp(percentageOf(linesTotal), linesTotal);
    case DISCOUNT_TYPES.DOLLARS_OFF_PRODUCT:
      return clamp(dollars, cheapestProduct);
    case DISCOUNT_TYPES.PERCENTAGE_OFF_PRODUCT:
      // Not held to the product's price: 150 % of 800 cents gives 1200, which may also cover other
      // lines.
      return percentageOf(cheapestProduct);
    case DISCOUNT_TYPES.PERCENTAGE_OFF_ENFORCED_PRODUCT:
      return clamp(percentageOf(cheapestProduct), cheapestProduct);
    case DISCOUNT_TYPES.PERCENTAGE_OFF_ORDER_ITEM:
      return percentageOf(cheapest(eligibleLines.map(({ subtotalPrices }) => subtotalPrices.cents)));
    case DISCOUNT_TYPES.PRICE_OVERRIDE: {
      const extras = orderItems.flatMap(({ options }) => options).filter(appliesTo);
      // Without the filter a free extra would be the cheapest, and the offer would take nothing
      // off.
      const price = cheapest(
        [...productPrices, ...extras.map(({ prices }) => prices.cents)].filter((cents) => cents > 0),
      );
      // The amount is the new price here: 800 cents overridden with 5 dollars takes off 300. Where
      // nothing has a price, the result is 0.
      return price && price - dollars;
    }
    default:
      return 0;
  }
}

function cheapest(prices: readonly number[]): number {
  // Math.min of an empty list would be Infinity.
  return prices.length > 0 ? Math.min(...prices) : 0;
}

/** Between nothing and `most`. */
function clamp(cents: number, most: number): number {
  return Math.min(Math.max(cents, 0), most);
}
