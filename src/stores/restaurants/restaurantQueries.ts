import { graphql } from "@/services/api/graphql";
import { RESTAURANT_FIELDS } from "./restaurantFields";

export const GET_RESTAURANTS = graphql(
  `
    query getRestaurants {
      restaurants {
        ...RestaurantFields
        allHolidays {
          date
          name
        }
        minimumCateringOrderSpend
        cateringWindow {
          dayIndex
          cateringPickupWindowStartsInDays
          cateringPickupWindowDurationDays
          cateringCutoffOffsetDays
          cateringCutoffTime
          cateringPickupWindowSameDayLeadTimeInMin
          cateringPickupWindowSameDayCutOffTime
          cateringPickupWindowMaxOrderValue
          cateringStandardLeadTimeHours
        }
        cateringShortLeadTimes
        cateringPickupWindowMaxOrderValueGlobal
        cateringBlockedTimeslots
      }
    }
  `,
  [RESTAURANT_FIELDS],
);

export const GET_NEARBY_RESTAURANTS = graphql(`
  query nearbyRestaurants($latitude: Float!, $longitude: Float!) {
    nearbyRestaurants(latitude: $latitude, longitude: $longitude) {
      id
      name
      longitude
      latitude
      phone
      minimumCateringOrderSpend
      address {
        address1
        address2
        country
        postcode
        state
        suburb
      }
    }
  }
`);
