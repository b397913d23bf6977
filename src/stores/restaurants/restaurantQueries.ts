import { graphql } from "@/services/api/graphql";

export const GET_RESTAURANTS = graphql(`
  query getRestaurants {
    restaurants {
      id
      name
      timezone
      allHolidays {
        date
        name
      }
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
      minimumCateringOrderSpend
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
`);
