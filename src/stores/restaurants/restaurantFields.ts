import { graphql } from "@/services/api/graphql";

/** Spread it wherever the server answers with a restaurant. */
export const RESTAURANT_FIELDS = graphql(`
  fragment RestaurantFields on Restaurant {
    id
    name
    timezone
    latitude
    longitude
    phone
    status
    openNow
    nextOpen
    orderingEnabled
    tableOrderingEnabled
    deliveryEnabled
    pickUpEnabled
    cateringEnabled
    dineInGuestCheckoutEnabled
    deliveryGuestCheckoutEnabled
    pickUpGuestCheckoutEnabled
    address {
      address1
      address2
      country
      postcode
      state
      suburb
    }
    openingHours {
      day
      openingTime
      closingTime
    }
    catering
    facilities
    deliveryServices {
      uberEats {
        live
        link
      }
      menulog {
        live
        link
      }
      doorDash {
        live
        link
      }
    }
    averageOrderTime
    thresholds {
      lowerThresholdAmount
      orderType
      time
    }
    utcOffset
    seoTitle
    isHoliday
  }
`);
