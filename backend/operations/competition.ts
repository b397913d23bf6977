/*
 * Shows the competition and lets a member spend entries on spins. A spin can end in three ways: no
 * prize, a prize without a product, or a product prize, which becomes an offer of the member's.
 */
import type { Operations, RequestContext } from "../api";
import { memberOf } from "../memberOf";
import { refuse } from "../refuse";
import { spin } from "../world/competition";
import { issueOffer } from "../world/offers/offers";

export const competition = {
  Query: {
    // Anyone may look at the competition; a caller who isn't signed in has 0 entries.
    competition: (_source, _args, { member, world }: RequestContext) => ({
      ...world.competition,
      entries: member?.competitionEntries ?? 0,
    }),
  },

  Mutation: {
    enterCompetition(_source, _args, context: RequestContext) {
      const { now, world } = context;
      const member = memberOf(context);
      if (member.competitionEntries === 0) throw refuse("No entries for user available", "BAD_REQUEST");
      // The entry is spent before the spin, so it is gone whatever the outcome.
      member.competitionEntries -= 1;
      const entriesRemaining = member.competitionEntries;
      const prize = spin(world.competition);
      if (!prize) return { success: false, message: "No prize won", entriesRemaining };
      if (!prize.plu) return { success: true, prize, entriesRemaining };

      // A product prize is an offer of 100 percent off that one product. Its hash counts on from
      // the offers there are: after 12 offers it is "prize-13".
      const offer = issueOffer(
        world.offers,
        {
          hash: `prize-${world.offers.length + 1}`,
          name: `Free ${prize.prizeName}`,
          description: "Won on the wheel",
          discountType: "PERCENTAGE_OFF_PRODUCT",
          discountAmount: 100,
          plus: [prize.plu],
          image: prize.picture,
        },
        now(),
      );
      // The member keeps only the hash; the offer itself is among those of the world.
      member.offers.push(offer.hash);
      return { success: true, prize: { ...prize, offer }, entriesRemaining };
    },
  },
} satisfies Operations;
