/*
 * Tells the app which ways to pay a restaurant takes, together with the member's stored cards, and
 * removes such a card on request.
 */
import type { Operations, RequestContext } from "../api";
import { memberOf } from "../memberOf";
import type { Schema } from "../world/schemaTypes";

export const payments = {
  Query: {
    paymentMethods(_source, { input }: { input: Schema<"PaymentMethodsInput"> }, context: RequestContext) {
      const restaurant = context.world.restaurants.find(({ id }) => id === input.restaurantId);
      // An unknown restaurant gets the three usual brands, while one with leavesOut set answers
      // null in place of a list.
      return {
        availableCreditCardTypes: restaurant?.leavesOut
          ? null
          : (restaurant?.cardBrands ?? ["visa", "mc", "amex"]),
        // A party is charged days later, which only a card allows.
        alternativePaymentMethods: input.isCateringOrder ? [] : ["applepay", "googlepay", "paypal"],
        storedPaymentMethods: memberOf(context).cards,
      };
    },
  },

  Mutation: {
    removeRecurringPaymentMethod(
      _source,
      { input }: { input: Schema<"RecurringPaymentInput"> },
      context: RequestContext,
    ) {
      const member = memberOf(context);
      const others = member.cards.filter(({ id }) => id !== input.recurringDetailReference);
      // A shorter list means that a card was removed. An id that isn't among the member's own
      // cards changes nothing and answers false.
      const success = others.length < member.cards.length;
      member.cards = others;
      return { success };
    },
  },
} satisfies Operations;
