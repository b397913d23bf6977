import { priceFormatter } from "@/formatters";
import type { GraphQLFailure } from "@/services/api/ApiError";
import type { PricesRecord } from "../menu/Prices";
import type { Offer } from "../offers/Offer";
import type { RootStore } from "../RootStore";
import type { ValidationErrorSnapshot } from "./ValidationError";

const UNAVAILABLE_AT_RESTAURANT = "Applied offer cannot be used at your current restaurant location";
const NEEDS_EXTRA = "Offer not applicable, please add a product extra supported by the offer";
const NOT_APPLICABLE = "Offer not applicable, please review the items in your order";

type Refusal = {
  error: GraphQLFailure;
  /** The applied one. */
  offer: Offer | null | undefined;
  menuStore: Pick<RootStore["MenuStore"], "getProductByPartialId">;
  restaurantStore: Pick<RootStore["RestaurantStore"], "getRestaurantById">;
  discountPrices: PricesRecord;
};

/** What the cart keeps of an error with which the server refused it, with the names that its text may mention. */
export function buildValidationError(refusal: Refusal): ValidationErrorSnapshot {
  const { error, offer, menuStore, restaurantStore, discountPrices } = refusal;
  const { message, errors, path, template, ...extensions } = error.extensions ?? {};
  const products = offer?.plus.flatMap((plu) => menuStore.getProductByPartialId(plu) ?? []);
  const restaurants = offer?.restaurantIds.flatMap((id) => restaurantStore.getRestaurantById(id) ?? []);

  const details = {
    ...extensions,
    ...(products && { productNames: namesOf(products) }),
    ...(restaurants && { restaurantNames: namesOf(restaurants) }),
    ...(extensions.code === "OFFER_MIN_VALUE_NOT_MET" && {
      minOrderValue: offer?.minOrderValue,
      discountAmount: priceFormatter(discountPrices.cents),
    }),
  };

  return {
    message: error.message,
    path: typeof path === "string" ? path : "unknown",
    // A dish that is refused by name goes by itself, once the menu tells that it has sold out.
    mayPass: (path !== "/orderItems" || !!extensions.productId) && !extensions.code?.startsWith("OFFER_"),
    template:
      (extensions.code === "OFFER_NOT_APPLICABLE_PLU" && explainOffer(offer, products)) ||
      (typeof template === "string" && !namesMissing(template, details) && template) ||
      error.message,
    extensions: details,
  };
}

/** Why the offer takes nothing off the order. The server says it itself when the products can be named. */
function explainOffer(offer: Refusal["offer"], products: readonly unknown[] = []): string | undefined {
  if (offer?.isForExtras) return NEEDS_EXTRA;
  if (products.length > 0) return undefined;
  return offer && offer.plus.length > 0 ? UNAVAILABLE_AT_RESTAURANT : NOT_APPLICABLE;
}

/** An offer may have no least value, and "Spend $null or more" says nothing. */
function namesMissing(template: string, details: Readonly<Record<string, unknown>>): boolean {
  return Object.entries(details).some(([name, value]) => value == null && template.includes(`\${${name}}`));
}

function namesOf(named: readonly { name: string }[]): string {
  return named.map(({ name }) => name).join("\n");
}
