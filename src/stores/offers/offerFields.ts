import { graphql } from "@/services/api/graphql";

/** Spread it wherever the server answers with an offer. */
export const OFFER_FIELDS = graphql(`
  fragment OfferFields on Offer {
    barcode
    description
    discountAmount
    discountLimit
    discountType
    discountUsage
    expiryDate
    hash
    id
    image
    longDescription
    minOrderValue
    minimumOrderSpend
    name
    plus
    restaurantIds
    saleTypeList
    startDate
    type
    isPromoCode
  }
`);
