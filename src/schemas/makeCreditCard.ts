/*
 * Builds the yup schema for a new card, with card-validator judging the number, the expiry date
 * and the security code. The security code may have three or four digits whatever the brand, while
 * the brand itself is compared with the codes that the caller accepts.
 */
import { cvv, expirationDate, number } from "card-validator";
import { object } from "yup";
import { detectCardBrand } from "./detectCardBrand";
import { text, unspaced } from "./rules";

/** The schema of a new card, of which a restaurant takes only some brands: "visa", "mc", "amex". */
export const makeCreditCard = (acceptedCodes: readonly string[]) =>
  object({
    cardHolderName: text.required("Name is required"),
    creditCardNumber: text
      .required("Card number is required")
      .test("number", "Invalid credit card number", (value) => number(value).isValid)
      .test("brand", (value, { createError }) => {
        const brand = detectCardBrand(value);
        // A number of no recognisable brand passes here and is left to the "number" test. If only
        // Visa's code is accepted, an American Express number fails with "American Express is not
        // available at this store."
        if (!brand || acceptedCodes.includes(brand.code ?? "")) return true;
        return createError({ message: `${brand.name} is not available at this store.` });
      }),
    creditCardExpiryDate: text
      .meta({ kind: "expiryDate" })
      .required("Expiry Date is required")
      .test("expiry", "Invalid Expiry Date", (value) => expirationDate(value).isValid),
    creditCardSecurityCode: unspaced
      .required("required")
      .test("code", "Invalid number", (value) => cvv(value, [3, 4]).isValid),
  });
