import { graphql } from "@/services/api/graphql";

export const PRODUCT_FIELDS = graphql(`
  fragment ProductFields on Product {
    choices {
      id
      type
      name
      maximumOptionQuantity
      maximumOptionLimit
      minimumOptionLimit
      defaultSelectedOptions
      options {
        id
        description
        kilojoules
        name
        plu
        points
        prices {
          cents
          points
        }
        sortOrder
        size
        groupName
        suitability
        isAvailable
        image
        isEligibleForDeliveryDiscount
        hidesBastingIfSelected
        tags {
          label
        }
      }
    }
    description
    disclaimer
    id
    image
    kilojoules
    serves
    isDetailedProduct
    byoType
    modifier
    longName
    shortName
    groupName
    name
    otherSizes
    points
    prices {
      cents
      points
    }
    size
    suitability
    isAvailable
    isEligibleForDeliveryDiscount
    hidesBastingIfProteinSelected
    minQty
    qtyIncrement
  }
`);

export const GET_MENU = graphql(
  `
    query getMenu($restaurantId: String!, $loadDetails: Boolean, $orderType: OrderType, $ifNoneMatch: String) {
      menu(
        input: {
          restaurantId: $restaurantId
          loadDetails: $loadDetails
          orderType: $orderType
          ifNoneMatch: $ifNoneMatch
        }
      ) {
        id
        name
        etag
        notModified
        categories {
          name
          handle
          description
          daypart {
            startTime
            endTime
          }
          products {
            ...ProductFields
          }
        }
        nutrition
        recommendedProducts
        featuredProducts
        upsellModal {
          heading
          subheading
          description
          disclaimer
          recommendedProducts
          cta
        }
        menuPromotion {
          enabled
          name
          description
          plu
        }
        showStockShortageAlert
        minimumCateringOrderSpend
        surpriseAndDelight {
          campaignId
          cta
        }
      }
    }
  `,
  [PRODUCT_FIELDS],
);

export const GET_PRODUCT = graphql(
  `
    query getProduct($restaurantId: String!, $productId: String!, $orderType: OrderType) {
      product(input: { restaurantId: $restaurantId, productId: $productId, orderType: $orderType }) {
        ...ProductFields
      }
    }
  `,
  [PRODUCT_FIELDS],
);

/** By the field that holds the files. The site id stands in the text. */
export const CMS_DOCUMENTS = {
  allergenPDF: (siteId: string) =>
    graphql(`
      query getContentFromCMS {
        globalSet(siteId: "${escapeQuotes(siteId)}", handle: "documents") {
          ... on documents_GlobalSet {
            allergenPDF {
              filename
              url
              size
            }
          }
        }
      }
    `),
};

/** So that no text ends the quotes around it. */
function escapeQuotes(text: string): string {
  return JSON.stringify(text).slice(1, -1);
}
