import { graphql } from "@/services/api/graphql";

export const GET_COMPETITION = graphql(`
  query getCompetition {
    competition {
      name
      handle
      startDate
      endDate
      entries
    }
  }
`);

export const ENTER_COMPETITION = graphql(`
  mutation enterCompetition {
    enterCompetition {
      success
      message
      prize {
        handle
        offer {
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
          startDate
          type
          isPromoCode
        }
        prizeName
        prizeType
      }
      entriesRemaining
    }
  }
`);
