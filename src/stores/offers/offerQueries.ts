import { graphql } from "@/services/api/graphql";
import { OFFER_FIELDS } from "./offerFields";

/** The member's own offers or, with a promo code, the one behind it. */
export const GET_OFFERS = graphql(
  `
    query getOffers($restaurantId: String, $promoCode: String) {
      offers(restaurantId: $restaurantId, promoCode: $promoCode) {
        ...OfferFields
      }
    }
  `,
  [OFFER_FIELDS],
);

export const CHECK_GUEST_OFFER = graphql(
  `
    query checkGuestOffer($restaurantId: String, $promoCode: String) {
      checkGuestOffer(restaurantId: $restaurantId, promoCode: $promoCode) {
        ...OfferFields
      }
    }
  `,
  [OFFER_FIELDS],
);

export const GET_UNLOCKED_OFFERS = graphql(
  `
    query getUnlockedOffers($restaurantId: String, $promoCodes: [String]) {
      unlockedOffers(restaurantId: $restaurantId, promoCodes: $promoCodes) {
        ...OfferFields
      }
    }
  `,
  [OFFER_FIELDS],
);

export const GET_ACTIVATED_PROMO_CODES = graphql(`
  query getActivatedPromoCodes {
    activatedPromoCodes
  }
`);

export const STORE_ACTIVATED_PROMO_CODE = graphql(`
  mutation storeActivatedPromoCode($input: ActivatedPromoCodeInput!) {
    storeActivatedPromoCode(input: $input) {
      success
    }
  }
`);
