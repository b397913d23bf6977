import { graphql } from "@/services/api/graphql";

const ESTIMATE_FIELDS = graphql(`
  fragment EstimateFields on DeliveryEstimate {
    fee {
      cents
      points
    }
    time
    restaurantId
    isDiscountActive
    isDiscountApplied
    isBestEstimate
    deliveryProvider
    deliveryProviderDescription
    sponsor {
      handle
      name
    }
  }
`);

export const DELIVERY_ESTIMATE = graphql(
  `
  query DeliveryEstimate(
    $street: String!
    $suburb: String!
    $state: String!
    $postcode: String!
    $longitude: String!
    $latitude: String!
    $unit: String
    $deliveryTime: String!
    $radius: Int!
    $orderTotal: Int
    $orderItems: [OrderItem]
  ) {
    deliveryEstimate(
      input: {
        deliveryAddress: {
          street: $street
          suburb: $suburb
          state: $state
          postcode: $postcode
          longitude: $longitude
          latitude: $latitude
          unit: $unit
        }
        deliveryTime: $deliveryTime
        radius: $radius
        orderTotal: $orderTotal
        orderItems: $orderItems
      }
    ) {
      ...EstimateFields
    }
  }
`,
  [ESTIMATE_FIELDS],
);

export const CATERING_DELIVERY_ESTIMATE = graphql(
  `
  query CateringDeliveryEstimate(
    $street: String!
    $suburb: String!
    $state: String!
    $postcode: String!
    $longitude: String!
    $latitude: String!
    $unit: String
    $deliveryTime: String!
    $radius: Int!
    $orderTotal: Int
    $orderItems: [OrderItem]
    $orderType: OrderType
  ) {
    deliveryEstimate(
      input: {
        deliveryAddress: {
          street: $street
          suburb: $suburb
          state: $state
          postcode: $postcode
          longitude: $longitude
          latitude: $latitude
          unit: $unit
        }
        deliveryTime: $deliveryTime
        radius: $radius
        orderTotal: $orderTotal
        orderItems: $orderItems
        orderType: $orderType
      }
    ) {
      ...EstimateFields
      quoteId
      quoteExpiryDate
    }
  }
`,
  [ESTIMATE_FIELDS],
);
