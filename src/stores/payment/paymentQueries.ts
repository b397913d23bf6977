/*
 * Holds two GraphQL documents: one reads accepted brands, wallets and stored cards in a single
 * request, the other forgets a card. The store's tests prepare answers by the operation names, so
 * renaming an operation here means renaming it there too.
 */
import { graphql } from "@/services/api/graphql";

export const GET_PAYMENT_METHODS = graphql(`
  query PaymentMethods(
    $channel: String!
    $restaurantId: String
    $isPurchasingGiftCard: Boolean
    $isCateringOrder: Boolean
  ) {
    paymentMethods(
      input: {
        channel: $channel
        restaurantId: $restaurantId
        isPurchasingGiftCard: $isPurchasingGiftCard
        isCateringOrder: $isCateringOrder
      }
    ) {
      availableCreditCardTypes
      alternativePaymentMethods
      storedPaymentMethods {
        brand
        expiryMonth
        expiryYear
        id
        name
        lastFour
      }
    }
  }
`);

export const REMOVE_RECURRING_PAYMENT_METHOD = graphql(`
  mutation removeRecurringPaymentMethod($input: RecurringPaymentInput!) {
    removeRecurringPaymentMethod(input: $input) {
      success
    }
  }
`);
