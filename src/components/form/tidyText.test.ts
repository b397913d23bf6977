/*
 * Pins down what `tidyText` makes of pasted and typed text for each kind of field. Mobile numbers
 * go through it both whole and key by key, and have to end up the same. The other cases draw the
 * line between what is rewritten, such as foreign digits and outer blanks, and what must stay,
 * such as a password.
 */
import { schemas } from "@/schemas/schemas";
import { tidyText } from "./tidyText";

/**
 * Each result is the start of the next text, as in a real field, and no step counts as leaving it.
 */
const typeKeyByKey = (kind: Parameters<typeof tidyText>[0], text: string) =>
  [...text].reduce((typed, key) => tidyText(kind, typed + key, false), "");

// The third row loses its blanks and brackets first, giving "+610412345678"; leaving then drops
// the 0 after the country code. An Italian number keeps that 0.
test.each([
  { typed: "0412 345 678", mobile: "0412345678" },
  { typed: "(04) 12-345.678", mobile: "0412345678" },
  { typed: "+61 (0)412 345 678", mobile: "+61412345678" },
  { typed: "61412345678", mobile: "+61412345678" },
  { typed: "64 021 234 5678", mobile: "+64212345678" },
  { typed: "\u202A+64 21 234 567\u202C", mobile: "+6421234567" },
  { typed: "+49 (0)171 / 234–5678", mobile: "+491712345678" },
  { typed: "0044 07700 900123", mobile: "+447700900123" },
  { typed: "0011 44 7700 900123", mobile: "+447700900123" },
  { typed: "+39 06 1234 5678", mobile: "+390612345678" },
  { typed: "\u061C٠٤١٢ ٣٤٥\u00AD٦٧٨", mobile: "0412345678" },
  { typed: "＋８１ ０９０ １２３４ ５６７８", mobile: "+819012345678" },
])("a mobile number written '$typed' is $mobile", ({ typed, mobile }) => {
  expect(tidyText("mobile", typed, true)).toBe(mobile);
  // Typed key by key it comes to the same.
  const keyByKey = typeKeyByKey("mobile", typed);
  expect(tidyText("mobile", keyByKey, true)).toBe(mobile);
  // On a phone a press on the form's button doesn't leave the field.
  expect(schemas.profileEditMobile.isValidSync({ mobile: keyByKey })).toBe(true);
});

test("around a promo code or a name nothing unseen is left, and its inner blanks stay", () => {
  expect(tidyText(undefined, "\u00A0FLAME10\u200B ", true)).toBe("FLAME10");
  expect(tidyText(undefined, " Anna  Maria\u200B", true)).toBe("Anna  Maria");
});

// Trimming at each key would turn "Anna " back into "Anna", and the result would be "AnnaMaria".
test("somebody with two names can type both", () => {
  expect(typeKeyByKey(undefined, "Anna Maria")).toBe("Anna Maria");
});

test.each([
  { keyboard: "Arabic", typed: "٠١٢٣٤٥٦٧٨٩" },
  { keyboard: "Persian", typed: "۰۱۲۳۴۵۶۷۸۹" },
  { keyboard: "Hindi", typed: "०१२३४५६७८९" },
  { keyboard: "Bengali", typed: "০১২৩৪৫৬৭৮৯" },
  { keyboard: "Japanese", typed: "０１２３４５６７８９" },
])("digits of a $keyboard keyboard count, except in a password", ({ typed }) => {
  expect(tidyText("unspaced", typed, false)).toBe("0123456789");
  expect(tidyText("password", typed, true)).toBe(typed);
});

test("blanks around a password belong to it", () => {
  expect(tidyText("password", " Mia eats ", true)).toBe(" Mia eats ");
});

// The Arabic comma turns into "," in the first row, where it stands between digits, but stays in
// the last, where it stands between words.
test.each([
  { typed: "١٢،٥٠", text: "12,50" },
  { typed: "١٬٢٥٠٫٠٠", text: "1,250.00" },
  { typed: "１２．５０", text: "12.50" },
  { typed: "عائلة، أصدقاء", text: "عائلة، أصدقاء" },
])("$typed reads $text: only a number is written anew", ({ typed, text }) => {
  expect(tidyText(undefined, typed, false)).toBe(text);
});
