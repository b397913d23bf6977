/*
 * Holds the fixed names of the competition: the kinds of prize, the prize handles, the error
 * texts, the stages of a campaign and the outcomes around the wheel. The wheel lists mix prize
 * handles with one error text, so winning nothing is a segment like the others. Both markets have
 * nine segments and differ in the third alone, and a market added to `Market` does not compile
 * until it has a list.
 */
import type { Market } from "./market";

/**
 * The values for the grand prize and the gift card are also handles in the next table, so the text
 * alone does not tell a type from a handle.
 */
export const COMPETITION_PRIZE_TYPES = {
  GRAND_PRIZE: "grandPrize",
  OFFER: "offer",
  GIFT_CARD: "giftCard",
} as const;

/**
 * Not each handle has a segment: DRINK is on the Australian wheel alone, CHOCOLATE_MOUSSE on the
 * New Zealand one alone, and QUARTER_CHICKEN_MEAL on neither.
 */
export const COMPETITION_PRIZE_HANDLES = {
  DRINK: "drink",
  SIDE: "side",
  GRAND_PRIZE: "grandPrize",
  GIFT_CARD: "giftCard",
  CHIP_DIP_VARIETIES: "chipDipVarieties",
  CHEESY_GARLIC_MINI_PITA: "cheesyGarlicMiniPita",
  CHOCOLATE_MOUSSE: "chocolateMousse",
  LARGE_SIDE: "largeSide",
  TARTELLO: "tartello",
  QUARTER_CHICKEN_MEAL: "quarterChickenMeal",
} as const;

/**
 * NO_PRIZE_WON doubles as a segment of both wheels, so rewording it changes the value of that
 * segment too.
 */
export const COMPETITION_ERRORS = {
  ALL_PRIZES_HAVE_BEEN_WON: "All prizes have been won",
  NO_PRIZE_WON: "No prize won",
  NO_PRIZES_AVAILABLE: "No prizes available",
  ERROR_CLAIMING_PRIZE: "An error occurred when trying to claim your prize. Please try again.",
  NO_ENTRIES_AVAILABLE: "No entries for user available",
} as const;

/** The drink brand that sponsors the competition in Australia. Its logo is among the wheel's pictures. */
export const SPIN_TO_WIN_SPONSOR = "Fizzaroo";

/** The outcomes around the wheel, in the order of its picture. */
export const SPIN_TO_WIN_WHEEL_SEGMENTS: Readonly<Record<Market, readonly string[]>> = {
  au: [
    COMPETITION_PRIZE_HANDLES.CHEESY_GARLIC_MINI_PITA,
    COMPETITION_PRIZE_HANDLES.CHIP_DIP_VARIETIES,
    COMPETITION_PRIZE_HANDLES.DRINK,
    COMPETITION_ERRORS.NO_PRIZE_WON,
    COMPETITION_PRIZE_HANDLES.LARGE_SIDE,
    COMPETITION_PRIZE_HANDLES.SIDE,
    COMPETITION_PRIZE_HANDLES.TARTELLO,
    COMPETITION_PRIZE_HANDLES.GIFT_CARD,
    COMPETITION_PRIZE_HANDLES.GRAND_PRIZE,
  ],
  nz: [
    COMPETITION_PRIZE_HANDLES.CHEESY_GARLIC_MINI_PITA,
    COMPETITION_PRIZE_HANDLES.CHIP_DIP_VARIETIES,
    COMPETITION_PRIZE_HANDLES.CHOCOLATE_MOUSSE,
    COMPETITION_ERRORS.NO_PRIZE_WON,
    COMPETITION_PRIZE_HANDLES.LARGE_SIDE,
    COMPETITION_PRIZE_HANDLES.SIDE,
    COMPETITION_PRIZE_HANDLES.TARTELLO,
    COMPETITION_PRIZE_HANDLES.GIFT_CARD,
    COMPETITION_PRIZE_HANDLES.GRAND_PRIZE,
  ],
};

/**
 * The "tembara-campaign" flag spells out the same three texts in its schema, so a new stage has to
 * be added in both places.
 */
export const CAMPAIGN_STATUS = {
  PRE_LIVE: "PRE_LIVE",
  LIVE: "LIVE",
  POST_LIVE: "POST_LIVE",
} as const;
