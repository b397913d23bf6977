/*
 * Answers which offers a member or guest may redeem, and keeps the promo codes a member has
 * activated. Each offer that goes out has passed isRedeemable at the context's clock, but failure
 * shows in two ways: the lists leave an unredeemable offer out, while a lookup by a single code
 * goes through findOffer, which throws.
 */
import type { Operations, RequestContext } from "../api";
import { memberOf } from "../memberOf";
import { pictureAddress } from "../pictureAddress";
import { refuse } from "../refuse";
import { isRedeemable, type Offer } from "../world/offers/offers";
import type { Schema } from "../world/schemaTypes";

export const offers = {
  Query: {
    offers(_source, { promoCode }: { promoCode?: string }, context: RequestContext) {
      // An unknown code gives an empty list, and an empty one counts as none, so the member's own
      // offers follow.
      if (promoCode) return [findOffer(promoCode, context)].filter((offer) => offer !== undefined);
      const member = memberOf(context);
      return context.world.offers.filter(
        (offer) => member.offers.includes(offer.hash) && isRedeemable(offer, member, context.now()),
      );
    },

    checkGuestOffer: (_source, { promoCode }: { promoCode?: string }, context: RequestContext) =>
      findOffer(promoCode ?? "", context),

    unlockedOffers(_source, { promoCodes }: { promoCodes?: string[] }, context: RequestContext) {
      // Without promoCodes the optional call yields undefined, so no offer passes and the list is
      // empty.
      return context.world.offers.filter(
        (offer) =>
          offer.promoCode &&
          promoCodes?.includes(offer.promoCode) &&
          isRedeemable(offer, context.member, context.now()),
      );
    },

    activatedPromoCodes: (_source, _args, context: RequestContext) => memberOf(context).activatedPromoCodes,
  },

  Mutation: {
    storeActivatedPromoCode(
      _source,
      { input }: { input: Schema<"ActivatedPromoCodeInput"> },
      context: RequestContext,
    ) {
      const member = memberOf(context);
      // The set keeps a code that is sent twice, or in other capitals, from being listed twice.
      const codes = new Set([...member.activatedPromoCodes, input.promoCode.toUpperCase()]);
      member.activatedPromoCodes = [...codes];
      return { success: true };
    },
  },

  Offer: { image: pictureAddress },
} satisfies Operations;

function findOffer(code: string, { member, now, world }: RequestContext): Offer | undefined {
  const offer = world.offers.find(({ promoCode }) => promoCode === code.toUpperCase());
  if (offer && !isRedeemable(offer, member, now())) {
    throw refuse("This promo code has expired or was used before.", "VALIDATION_ERROR");
  }
  return offer;
}
