import type { OfferRecord } from "../offers/Offer";

/** What a spin has won. */
export type Prize = {
  /** One of `COMPETITION_PRIZE_HANDLES`: the wheel stops there. */
  handle: string | null;
  prizeName: string | null;
  /** One of `COMPETITION_PRIZE_TYPES`. */
  prizeType: string | null;
  offer?: OfferRecord | null;
};

export const NO_PRIZE: Prize = { handle: null, prizeName: null, prizeType: null };
