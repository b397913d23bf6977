/*
 * Checks the form schemas through the messages a user would read. Nearly all cases pass values to
 * getFieldErrors, which gives an object from field path to message, so a field that passes is
 * absent and reads as undefined. A few call yup directly, to see the cast value or plain validity.
 * The receipt and card groups freeze the clock, since their rules depend on today's date.
 */
import { MARKET, ORDER_TYPES } from "@/constants";
import { getFieldErrors } from "./getFieldErrors";
import { getSchema, schemas } from "./schemas";

const INVALID_MOBILE = "Please provide a valid mobile number";

// The pairs sit on either side of a limit: 0412345678 has ten digits and passes, while one more
// digit fails. After +64, eight digits pass and seven don't. Spaces inside a number are refused,
// not removed.
test.each([
  { mobile: "0412345678", message: undefined },
  { mobile: "+61412345678", message: undefined },
  { mobile: "0412 345 678", message: INVALID_MOBILE },
  { mobile: "04123456789", message: INVALID_MOBILE },
  { mobile: "+6421234567", message: undefined },
  { mobile: "+642123456", message: INVALID_MOBILE },
  { mobile: "+14165550123", message: undefined },
  { mobile: "?14165550123", message: undefined },
  { mobile: "14165550123", message: INVALID_MOBILE },
  { mobile: "", message: "Mobile is required" },
])("the mobile number '$mobile' gets: $message", ({ mobile, message }) => {
  expect(getFieldErrors(schemas.updateDetails, { mobile }).mobile).toBe(message);
});

// The part after the @ needs a dot, so ada@gmail fails although its shape is otherwise right.
test.each([
  { email: "ada@example.com", message: undefined },
  { email: "ada.byron+pita@mail.example.co.nz", message: undefined },
  { email: "ada@gmail", message: "Please provide a valid email address" },
  { email: "ada.byron@gmail", message: "Please provide a valid email address" },
  { email: "", message: "Email is required" },
])("the address '$email' gets: $message", ({ email, message }) => {
  expect(getFieldErrors(schemas.forgotPassword, { email }).email).toBe(message);
});

test("a form tells the first broken rule of each field, and an empty optional field breaks none", () => {
  // The mobile is empty and missing from the expected errors, because this schema takes it without
  // required. The new password has five characters, one too few.
  const errors = getFieldErrors(schemas.confirmForgotPassword, {
    newPassword: "short",
    confirmPassword: "",
    code: "12345x",
    mobile: "",
  });

  expect(errors).toEqual({
    newPassword: "Password must be at least 6 characters",
    confirmPassword: "Confirm password is required",
    code: "Code must be 6 digits",
  });
});

// A box never touched and a box left unticked fail by different rules: undefined falls to
// required, false to the checkbox rule itself.
test.each([
  { checkAgree: undefined, message: "Must Be checked" },
  { checkAgree: false, message: "Field must be checked" },
  { checkAgree: true, message: undefined },
])("terms answered with $checkAgree get: $message", ({ checkAgree, message }) => {
  // Only this field is read, as the other required sign-up fields are left out and report errors
  // of their own.
  expect(getFieldErrors(schemas.signUp, { checkAgree }).checkAgree).toBe(message);
});

test.each([
  { market: MARKET.AUSTRALIA, message: "Please provide a valid Australian postcode" },
  { market: MARKET.NEW_ZEALAND, message: "Please provide a valid New Zealand postcode" },
])("market $market refuses a five-digit postcode in its own words", ({ market, message }) => {
  // Both markets want exactly four digits and differ only in the wording. Null passes too, so a
  // profile without a postcode can be saved.
  const schema = getSchema("profileEditPostcode", market);

  expect(getFieldErrors(schema, { postcode: "30000" })).toEqual({ postcode: message });
  expect(getFieldErrors(schema, { postcode: "3000" })).toEqual({});
  expect(getFieldErrors(schema, { postcode: null })).toEqual({});
});

// Three or four letters of either case go before exactly seven digits. Two letters or eight digits
// are refused.
test.each([
  { cardNumber: "ABC1234567", isValid: true },
  { cardNumber: "abcd1234567", isValid: true },
  { cardNumber: "AB1234567", isValid: false },
  { cardNumber: "ABC12345678", isValid: false },
])("the gift card number $cardNumber is valid: $isValid", ({ cardNumber, isValid }) => {
  const message = isValid ? undefined : "Incomplete or incorrect gift card number";
  expect(getFieldErrors(schemas.addGiftCard, { cardNumber }).cardNumber).toBe(message);
});

describe("a receipt", () => {
  // The time of day matters as well as the date, because the limits are counted from this very
  // minute.
  beforeEach(() => jest.useFakeTimers({ now: new Date("2026-03-05T19:05:00") }));
  afterEach(() => jest.useRealTimers());

  // A receipt that passes as it stands, so each case below can change one field and expect that
  // field's error alone.
  const receipt = {
    restaurant: { id: "274" },
    receiptNumber: "1234567",
    date: new Date("2026-03-05T12:00:00"),
    time: new Date("2026-03-05T12:00:00"),
    total: "$12.50",
  };

  // Two dates miss the window by five minutes. Six months before 5 March 19:05 is 5 September
  // 19:05, so 19:00 that day is too old; one day ahead is 6 March 19:05, so 19:10 is too late.
  // Without a restaurant, yup fills in an object with no id, and so the error lands on
  // restaurant.id.
  test.each([
    { field: "restaurant.id", change: { restaurant: undefined }, message: "Please select a restaurant" },
    {
      field: "receiptNumber",
      change: { receiptNumber: "123456" },
      message: "Please enter a valid receipt number (7 or 8 digits)",
    },
    {
      field: "date",
      change: { date: new Date("2025-09-05T19:00:00") },
      message: "Purchase must be within the last 6 months",
    },
    {
      field: "date",
      change: { date: new Date("2026-03-06T19:10:00") },
      message: "Purchase cannot be a future date",
    },
    { field: "date", change: { date: null }, message: "Date of purchase is required" },
    { field: "total", change: { total: "12.5" }, message: "Please enter a valid total amount" },
  ])("with $change is refused: $message", ({ field, change, message }) => {
    expect(getFieldErrors(schemas.addReceipt, { ...receipt, ...change })).toEqual({ [field]: message });
  });

  test("of today is welcome however long the app has been open", () => {
    // The schema was built when this file was imported. Limits counted on 5 March would end on 6
    // March and refuse this date, so it passes only if they are counted anew.
    jest.setSystemTime(new Date("2026-03-20T19:05:00"));

    expect(getFieldErrors(schemas.addReceipt, { ...receipt, date: new Date("2026-03-20T12:00:00") })).toEqual(
      {},
    );
  });
});

test("cutlery leaves less room for notes", () => {
  // 180 lies between the two limits, 176 with cutlery and 200 without, so the flag alone decides.
  const notes = "x".repeat(180);

  expect(getFieldErrors(schemas.checkout, { notes })).toEqual({});
  expect(getFieldErrors(schemas.checkout, { notes, addCutlery: true })).toEqual({
    notes: "Please enter no more than 176 characters",
  });
});

test("an enquiry asks for the visit only when it is about one, and drops it otherwise", () => {
  const enquiry = {
    givenName: "Mia",
    familyName: "Tan",
    email: "mia@example.com",
    message: "Hello",
    feedbackType: "Praise",
  };

  // The feedback type is already given in the enquiry, so only the other three visit fields are
  // missing.
  expect(getFieldErrors(schemas.enquiry, { ...enquiry, topic: "Restaurant feedback" })).toEqual({
    dateOfVisit: "Date of visit is required",
    orderType: "Type of order is required",
    restaurant: "Restaurant is required",
  });
  // Stripping shows only in the value that validation returns, not in the errors, so this one
  // calls validateSync.
  expect(schemas.enquiry.validateSync({ ...enquiry, topic: "Something else" })).not.toHaveProperty(
    "feedbackType",
  );
});

// 15 and 16 adults mark the edge for dining in. Catering delivery has that same lower limit, and
// only plain catering goes beyond it, yet not to 151. No adults at all is refused whatever the
// maximum.
test.each([
  { orderType: ORDER_TYPES.CATERING, adults: 16, isAccepted: true },
  { orderType: ORDER_TYPES.CATERING, adults: 151, isAccepted: false },
  { orderType: ORDER_TYPES.CATERING_DELIVERY, adults: 16, isAccepted: false },
  { orderType: ORDER_TYPES.DINE_IN, adults: 15, isAccepted: true },
  { orderType: ORDER_TYPES.DINE_IN, adults: 16, isAccepted: false },
  { orderType: ORDER_TYPES.DINE_IN, adults: 0, isAccepted: false },
])("a quiz for $adults adults, $orderType, is accepted: $isAccepted", ({ orderType, adults, isAccepted }) => {
  const quiz = {
    restaurantId: "274",
    cartId: "cart",
    orderType,
    group: { kids: 0, adults },
    mealType: "healthy",
    basting: "hot",
  };

  // The limits read the order type from the context, not from the quiz's own field, so it is
  // passed twice.
  expect(schemas.recommendationEngineInput.isValidSync(quiz, { context: { orderType } })).toBe(isAccepted);
});

describe("a card where only Visa and Mastercard are taken", () => {
  const card = {
    cardHolderName: "Mia Tan",
    creditCardNumber: "4111 1111 1111 1111",
    creditCardExpiryDate: "12/30",
    creditCardSecurityCode: "737",
  };

  beforeEach(() => jest.useFakeTimers({ now: new Date("2026-03-05T19:05:00") }));
  afterEach(() => jest.useRealTimers());

  // The two numbers starting with 3714 differ only in the last digit, the check digit: the first
  // is no card number at all, the second is a real one of a brand not taken. With the clock at
  // March 2026, a card that ends in 02/26 has expired.
  test.each([
    { change: {}, errors: {} },
    { change: { creditCardNumber: "5555555555554444" }, errors: {} },
    { change: { creditCardNumber: "" }, errors: { creditCardNumber: "Card number is required" } },
    {
      change: { creditCardNumber: "371449635398432" },
      errors: { creditCardNumber: "Invalid credit card number" },
    },
    {
      change: { creditCardNumber: "371449635398431" },
      errors: { creditCardNumber: "American Express is not available at this store." },
    },
    {
      change: { creditCardNumber: "6011111111111117" },
      errors: { creditCardNumber: "Discover is not available at this store." },
    },
    {
      change: { creditCardExpiryDate: "02/26" },
      errors: { creditCardExpiryDate: "Invalid Expiry Date" },
    },
    { change: { creditCardSecurityCode: "12" }, errors: { creditCardSecurityCode: "Invalid number" } },
  ])("with $change gives $errors", ({ change, errors }) => {
    expect(getFieldErrors(schemas.makeCreditCard(["visa", "mc"]), { ...card, ...change })).toEqual(errors);
  });
});
