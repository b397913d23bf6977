import { graphql, type ResultOf } from "@/services/api/graphql";

export const VALIDATE_ORDER = graphql(`
  query ValidateOrder($input: OrderInput!) {
    validateOrder(input: $input) {
      message
      success
      surpriseAndDelight {
        isEligible
        campaignId
        eligibleGiftPlus
        criteriaType
        showBeforeQualifiedMessage
        minSpend
        messaging {
          qualifyingMessage
          qualifiedMessage
          cta
        }
      }
    }
  }
`);

export const CREATE_ORDER = graphql(`
  mutation CreateOrder($input: OrderInput!) {
    createOrder(input: $input) {
      action
      cutOffTime
      deliveryToken
      deliveryTrackingUrl
      estimatedDeliveryTime
      message
      orderId
      orderReference
      paymentData
      pickupTime
      isPaidInFull
      success
      orderTotalSplitArray {
        paymentType
        orderTotal
      }
      deliveryFee
    }
  }
`);

export type OrderAnswer = ResultOf<typeof CREATE_ORDER>["createOrder"];
