import { pluOf } from "@/stores/menu/Product";
import type { Offer } from "@/stores/offers/Offer";

export const USE_ITEMS_IN_CART = "useItemsInCart";
export const SELECT_OFFER_PRODUCT = "selectProduct";
export const SELECT_PRODUCT_FOR_OFFER_EXTRA = "selectProductForExtra";
export const SELECT_OFFER_EXTRA = "selectExtra";

/** What an offer is to be used for. */
export type OfferChoice = {
  /** Holds the product's id. */
  selectedOfferProductPLU?: string;
  /** The line of the order that gets the extra. */
  selectedProductForOfferExtraID?: string;
  selectedOfferExtraPLU?: string;
  isUsingExistingItemsInCart: boolean;
};

export type OfferChoiceAction =
  | { type: typeof USE_ITEMS_IN_CART }
  | { type: typeof SELECT_OFFER_PRODUCT; productId: string }
  | { type: typeof SELECT_PRODUCT_FOR_OFFER_EXTRA; orderItemId: string }
  | { type: typeof SELECT_OFFER_EXTRA; plu: string };

const NOTHING: OfferChoice = { isUsingExistingItemsInCart: false };

/** Each action replaces the whole choice. Only an extra keeps something: the line that it is for. */
export function changeOfferChoice(choice: OfferChoice, action: OfferChoiceAction): OfferChoice {
  const { type } = action;
  switch (type) {
    case USE_ITEMS_IN_CART:
      return { isUsingExistingItemsInCart: true };
    case SELECT_OFFER_PRODUCT:
      return { ...NOTHING, selectedOfferProductPLU: action.productId };
    case SELECT_PRODUCT_FOR_OFFER_EXTRA:
      return { ...NOTHING, selectedProductForOfferExtraID: action.orderItemId };
    case SELECT_OFFER_EXTRA:
      return {
        ...NOTHING,
        selectedProductForOfferExtraID: choice.selectedProductForOfferExtraID,
        selectedOfferExtraPLU: action.plu,
      };
    default:
      throw new Error(`${type satisfies never} is not valid`);
  }
}

/** What the guest chose, as the restaurant sells it that takes the order by now. What is gone makes it suggest anew. */
export function followOfferChoice(choice: OfferChoice, offer: Offer): OfferChoice {
  const { selectedOfferProductPLU: productId, selectedProductForOfferExtraID: lineId } = choice;
  if (lineId) {
    const extras = offer.getAvailableExtraOfferExtraChoicesLabels(lineId);
    if (extras.length === 0) return suggestOfferChoice(offer);
    const extra = extras.find(({ disabled, value }) => !disabled && value === choice.selectedOfferExtraPLU);
    return { ...choice, selectedOfferExtraPLU: extra?.value };
  }
  const product = productId && offer.productOfferChoices.find(({ plu }) => plu === pluOf(productId));
  return product ? { ...choice, selectedOfferProductPLU: product.id } : suggestOfferChoice(offer);
}

/** What holds until the guest chooses: what the order has, else the first that fits. An extra is never guessed. */
export function suggestOfferChoice(offer: Offer): OfferChoice {
  const {
    availableExtraOfferProductChoicesLabels: lines,
    availableProductOfferChoicesLabels: products,
    isForExtras,
  } = offer;
  if ((isForExtras ? lines : products).length === 0) return NOTHING;
  if (offer.cartIsValidForOffer) return { isUsingExistingItemsInCart: true };
  return isForExtras
    ? { ...NOTHING, selectedProductForOfferExtraID: lines[0]?.value }
    : { ...NOTHING, selectedOfferProductPLU: products.find(({ disabled }) => !disabled)?.value };
}
