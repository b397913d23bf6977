import { graphql } from "@/services/api/graphql";
import { RESTAURANT_FIELDS } from "../restaurants/restaurantFields";

const PLACED_ORDER_ITEM_FIELDS = graphql(`
  fragment PlacedOrderItemFields on PlacedOrderItem {
    uuid
    productId
    productName
    name
    quantity
    price
    choices {
      uuid
      plu
      name
      price
      quantity
      isRefundable
    }
  }
`);

const ORDER_RESTAURANT_FIELDS = graphql(
  `
    fragment OrderRestaurantFields on Restaurant {
      ...RestaurantFields
      cateringWindow {
        dayIndex
        cateringPickupWindowStartsInDays
        cateringPickupWindowDurationDays
        cateringCutoffOffsetDays
        cateringCutoffTime
      }
    }
  `,
  [RESTAURANT_FIELDS],
);

const ACTIVE_ORDER_FIELDS = graphql(
  `
    fragment ActiveOrderFields on ActiveOrder {
      id
      status
      date
      estimatedDeliveryTime
      deliveryTrackingUrl
      orderItems {
        ...PlacedOrderItemFields
      }
      pickupTime
      orderType
      driverName
      driverPhone
      table
      lastUpdatedTime
      restaurantId
      restaurant {
        ...OrderRestaurantFields
      }
      orderTotal
      deliveryFee
      orderTotalSplitArray {
        paymentType
        orderTotal
      }
    }
  `,
  [PLACED_ORDER_ITEM_FIELDS, ORDER_RESTAURANT_FIELDS],
);

const PAST_ORDER_FIELDS = graphql(
  `
    fragment PastOrderFields on PastOrder {
      id
      date
      orderType
      pickupTime
      restaurantId
      restaurant {
        ...OrderRestaurantFields
      }
      orderTotal
      deliveryFee
      orderTotalSplitArray {
        paymentType
        orderTotal
      }
      orderItems {
        ...PlacedOrderItemFields
      }
      deliveryAddress {
        address1
        suburb
        state
        postcode
      }
      deliveryTrackingUrl
      deliveryNotes
      table
      isRefunded
      isVisibleInHelpFlow
      isRefundableAsGiftCard
    }
  `,
  [PLACED_ORDER_ITEM_FIELDS, ORDER_RESTAURANT_FIELDS],
);

/** Not the points statement, whose query has the same name. */
export const GET_ORDERS = graphql(
  `
    query getOrders($email: String) {
      activeOrders {
        ...ActiveOrderFields
      }
      orders(email: $email) {
        ...PastOrderFields
      }
    }
  `,
  [ACTIVE_ORDER_FIELDS, PAST_ORDER_FIELDS],
);

export const GET_ACTIVE_ORDERS = graphql(
  `
    query getActiveOrders {
      activeOrders {
        ...ActiveOrderFields
      }
    }
  `,
  [ACTIVE_ORDER_FIELDS],
);

export const GET_CATERING_ORDERS = graphql(
  `
    query getCateringOrders($email: String) {
      cateringOrders(email: $email) {
        ...PastOrderFields
      }
    }
  `,
  [PAST_ORDER_FIELDS],
);

export const CANCEL_CATERING_ORDER = graphql(`
  mutation CancelCateringOrder($input: CancelCateringOrderInput!) {
    cancelCateringOrder(input: $input) {
      success
      message
    }
  }
`);

export const LINK_GUEST_CATERING_ORDER_TO_ACCOUNT = graphql(`
  mutation LinkGuestCateringOrderToAccount($input: LinkGuestCateringOrderToAccountInput!) {
    linkGuestCateringOrderToAccount(input: $input) {
      success
      message
    }
  }
`);
