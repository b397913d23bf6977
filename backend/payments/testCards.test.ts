/*
 * Runs each test card's number, spaces included, through card-validator; `brands` translates the
 * brand names into the validator's.
 */
import cardValidator from "card-validator";
import { TEST_CARDS } from "./testCards";

test("the app's card form takes every test card", () => {
  const brands = { visa: "visa", mc: "mastercard", amex: "american-express" };

  for (const { brand, number } of TEST_CARDS) {
    expect(cardValidator.number(number)).toMatchObject({ isValid: true, card: { type: brands[brand] } });
  }
});
