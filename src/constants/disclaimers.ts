/**
 * Holds the small print on nutrition and alcohol as finished texts. The sentence on the daily
 * energy intake is written out in each text that carries it, so a new figure has to be changed in
 * all of them. The alcohol texts for Australia are picked through a table keyed by state, whose
 * type demands an entry for VIC because that one is the fallback.
 */
export const NUTRITION_DISCLAIMER_MESSAGES = {
  SIDE_CHOICE: "Info does not include Side choices. Please refer to info for each Side item individually.",
  CUSTOMISATION: "Info does not include any customisations made to menu items.",
} as const;

/**
 * Counts the item with its chips and leaves out the drink, unlike the next text, which leaves out
 * the side as well.
 */
export const KIDS_PRODUCT_DISCLAIMER =
  "kJ is based on the item with chips. kJ count does not include drink. The average adult daily energy intake is 8,700kJ.";

/**
 * Differs from the text after it only in what the count leaves out: side and drink here, snack and
 * side there.
 */
export const SIDE_AND_DRINK_OPTIONS_REQUIRED_PRODUCT_DISCLAIMER =
  "kJ do not include side and drink choices. The average adult daily energy intake is 8,700kJ.";

export const SIDE_AND_SNACK_PRODUCT_DISCLAIMER =
  "kJ do not include snack and side choices. The average adult daily energy intake is 8,700kJ.";

/**
 * Speaks of the price as well as the kilojoules, and has no sentence on the daily intake.
 */
export const SIDE_NOT_INCLUDED_INITIALLY_DISCLAIMER = "Price and initial kJ does not include a side.";

/** PLUs of products that show the text above too. */
export const SIDE_NOT_INCLUDED_INITIALLY_DISCLAIMER_ARDELCAS_PLUS: readonly string[] = ["1001314", "1001316"];

/**
 * The intake sentence alone, with nothing said about what a count leaves out.
 */
export const DEFAULT_PRODUCT_DISCLAIMER = "The average adult daily energy intake is 8,700kJ.";

/** Under the totals of cart, checkout and confirmation. */
export const ORDER_KILOJOULES_DISCLAIMER =
  "Kilojoule calculations do not include drinks or customisations to menu items. The average adult daily energy intake is 8,700 kJ.";

/**
 * One text serves NSW, QLD, SA and VIC in the table by state, and through VIC the states without
 * an entry. A wording meant for one of them needs a constant of its own.
 */
export const ALCOHOL_DISCLAIMER =
  "Ardel’s Australia supports the responsible service of alcohol. It is against the law to sell or supply liquor to a person under the age of 18 years.";

/**
 * The table by state does not hold this text, so a lookup there cannot return it; the market has
 * to be told apart first.
 */
export const NZ_ALCOHOL_DISCLAIMER =
  "Ardel’s New Zealand supports the responsible service of alcohol. It is against the law to sell or supply liquor to a person under the age of 18 years.";

/**
 * Five pieces joined by single spaces into one paragraph. The last has no full stop, so a sentence
 * added after it would run on. It already includes the daily intake, which ALCOHOL_DISCLAIMER does
 * not.
 */
const WA_ALCOHOL_DISCLAIMER = [
  "Ardel’s Australia supports the responsible service of alcohol. It is against the law to sell or supply liquor to a person under the age of 18 years on licensed or regulated premises, or for a person under the age of 18 years to purchase, or attempt to purchase, liquor on licensed or regulated premises.",
  "Ardel’s does not sell alcohol to persons under the age of 18 years, and does not sell alcohol in WA without the purchase of food.",
  "By ordering online you confirm that you are making an offer to purchase, that you are over the age of 18 years, that you are the person who will receive the alcohol, and that you know and will comply with the relevant laws.",
  "Valid identification is a condition of purchase. Without it your offer will be refused and your payment refunded within 7 business days.",
  "The average adult daily energy intake is 8,700kJ",
].join(" ");

/** By the state of an Australian restaurant; a state without an entry takes the text of VIC. */
export const ALCOHOL_DISCLAIMERS_BY_STATE: Readonly<Record<string, string>> & { readonly VIC: string } = {
  NSW: ALCOHOL_DISCLAIMER,
  QLD: ALCOHOL_DISCLAIMER,
  SA: ALCOHOL_DISCLAIMER,
  VIC: ALCOHOL_DISCLAIMER,
  WA: WA_ALCOHOL_DISCLAIMER,
};

/**
 * Matches the statement in the WA text that alcohol is not sold there without food; the text for
 * the other states sets no such condition.
 */
export const ALCOHOL_WITH_FOOD_ERROR_MESSAGE =
  "Alcohol legally requires a food purchase in WA. Please select a menu item to continue.";
