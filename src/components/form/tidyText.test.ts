import { tidyText } from "./tidyText";

test.each([
  { pasted: "0412 345 678", mobile: "0412345678" },
  { pasted: "(04) 12-345.678", mobile: "0412345678" },
  { pasted: "+61 (0)412 345 678", mobile: "+61412345678" },
  { pasted: "\u202A+64 21 234 567\u202C", mobile: "+6421234567" },
])("of a pasted '$pasted' the mobile number $mobile is left", ({ pasted, mobile }) => {
  expect(tidyText("mobile", pasted, false)).toBe(mobile);
});

test("around a promo code or a name nothing unseen is left, and its inner blanks stay", () => {
  expect(tidyText("promoCode", "\u00A0FLAME10\u200B ", true)).toBe("FLAME10");
  expect(tidyText("givenName", " Anna  Maria\u200B", true)).toBe("Anna  Maria");
});
