/**
 * What happens when one of these cards pays; the second digit of its kind tells. Any other valid card is approved.
 * A stored card behaves like the one whose last four digits it shares.
 */
export const TEST_CARDS = [
  { brand: "visa", number: "4111 1111 1111 1111", happens: "approved" },
  { brand: "visa", number: "4222 2222 2222 2220", happens: "refused" },
  { brand: "visa", number: "4333 3333 3333 3339", happens: "one step" },
  { brand: "visa", number: "4444 4444 4444 4448", happens: "two steps" },

  { brand: "mc", number: "5111 1111 1111 1118", happens: "approved" },
  { brand: "mc", number: "5222 2222 2222 2227", happens: "refused" },
  { brand: "mc", number: "5333 3333 3333 3336", happens: "one step" },
  { brand: "mc", number: "5444 4444 4444 4445", happens: "two steps" },

  { brand: "amex", number: "3711 1111 1111 114", happens: "approved" },
  { brand: "amex", number: "3722 2222 2222 226", happens: "refused" },
  { brand: "amex", number: "3733 3333 3333 338", happens: "one step" },
  { brand: "amex", number: "3744 4444 4444 440", happens: "two steps" },
] as const;
