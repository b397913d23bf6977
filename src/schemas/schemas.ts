/*
 * Builds the yup schemas that the app's forms are validated with. Single-value rules are combined
 * into groups of fields, the groups into one schema per form, and withPostcodeOf adds the forms
 * whose postcode message depends on the market. Both sets are built once, on import, and getSchema
 * picks from them. A limit that depends on the current time must therefore sit inside lazy or
 * when, or it would stay at the moment the app started.
 */
import dayjs from "dayjs";
import { boolean, date, lazy, number, object } from "yup";
import { BASTING_TYPES } from "@/constants/bastings";
import { ENQUIRY_TOPICS } from "@/constants/forms";
import { MARKET } from "@/constants/market";
import { ORDER_TYPES } from "@/constants/orders";
import { RECOMMENDATION_ENGINE } from "@/constants/recommendationEngine";
import { makeCreditCard } from "./makeCreditCard";
import {
  checkbox,
  email,
  giftCardNumber,
  mobile,
  password,
  personName,
  text,
  unspaced,
  verificationCode,
} from "./rules";

/**
 * Yup methods return a new schema, so required here leaves giftCardNumber itself unchanged for
 * checkoutFields, which uses it as it is.
 */
const giftCardFields = {
  cardNumber: giftCardNumber.required("Card number is required"),
  verificationCode: unspaced.required("Verification code is required"),
};

/**
 * Shared by the two receipt forms, which differ in how they name the restaurant. The date may lie
 * up to a day ahead, so at 9:00 a receipt dated 12:00 the same day passes. The total needs two
 * decimals: $12.50 passes, 12.5 doesn't.
 */
const receiptFields = {
  receiptNumber: unspaced
    .matches(/^\d{7,8}$/, "Please enter a valid receipt number (7 or 8 digits)")
    .required("Receipt number is required"),
  // Lazy, as the app may stay open for days: each validation counts from its own moment.
  date: lazy(() =>
    date()
      .min(dayjs().subtract(6, "month").toDate(), "Purchase must be within the last 6 months")
      .max(dayjs().add(1, "day").toDate(), "Purchase cannot be a future date")
      .required("Date of purchase is required"),
  ),
  time: date().required("Time of purchase is required"),
  total: text
    .matches(/^\$?\d+\.\d{2}\$?$/, "Please enter a valid total amount")
    .required("Total of purchase is required"),
};

/**
 * Shared by the member and guest checkouts; the guest one adds the contact details.
 */
const checkoutFields = {
  giftCardNumber,
  giftCardVerificationCode: unspaced,
  notes: text.when("addCutlery", ([addCutlery], notes) => {
    // An unset addCutlery counts as no cutlery and gives the longer limit. The message takes its
    // number from the same constant, so the two can't drift apart.
    const longest = addCutlery ? 176 : 200;
    return notes.max(longest, `Please enter no more than ${longest} characters`);
  }),
  addCutlery: boolean(),
  company: text.max(100, "Company name must be 100 characters or less"),
};

/**
 * Only the rating must be given. The mobile isn't held to the mobile rule: meta attaches data for
 * code that reads the schema and checks nothing.
 */
const ratingFields = {
  experienceRating: text.required("Rating is required"),
  experienceImprovements: object(),
  didWellToday: text,
  comments: text,
  name: text,
  email: unspaced.email("A valid email is required"),
  mobile: text.meta({ kind: "mobile" }),
};

/** Asked for only when the enquiry is about a visit to a restaurant. */
const feedbackText = (requiredMessage: string) =>
  text.when("topic", ([topic], field) =>
    topic === ENQUIRY_TOPICS.RESTAURANT_FEEDBACK ? field.required(requiredMessage) : field.strip(),
  );

/**
 * The $ makes yup read orderType from the validation context, not from a field beside this one.
 * Without that context the dine-in maximum applies, as it does for every type but CATERING. Both
 * ends are inclusive, and kids and adults are each checked alone, never as a sum.
 */
const guests = (fewest: number) =>
  number()
    .required()
    .min(fewest)
    .when("$orderType", ([orderType], count) =>
      count.max(
        orderType === ORDER_TYPES.CATERING
          ? RECOMMENDATION_ENGINE.maxGuestsCatering
          : RECOMMENDATION_ENGINE.maxGuestsDineIn,
      ),
    );

/**
 * Schemas that are the same in every market. makeCreditCard is the exception in kind: a function
 * the caller gives the accepted brands, which returns the schema. In enquiry, the visit fields are
 * required for restaurant feedback and otherwise stripped from the result; the latest date of
 * visit is today's moment at each validation, because the when callback runs then. The competition
 * pattern takes one word and up to 24 more, which makes 25.
 */
const commonSchemas = {
  signUp: object({
    givenName: personName.required("First name is required"),
    familyName: personName.required("Last name is required"),
    email: email.required("Email is required"),
    mobile: mobile.required("Mobile is required"),
    password: password.required("Password is required"),
    verifyPin: unspaced,
    memberNumber: unspaced,
    checkAgree: checkbox.required("Must Be checked"),
  }),
  signIn: object({
    email: email.required("Email is required"),
    password: password.required("Password is required"),
    mobile: mobile,
  }),
  updateDetails: object({ mobile: mobile.required("Mobile is required") }),
  confirmSignIn: object({ code: verificationCode.required("Code is required") }),
  forgotPassword: object({ email: email.required("Email is required") }),
  confirmForgotPassword: object({
    newPassword: password.required("New password is required"),
    confirmPassword: password.required("Confirm password is required"),
    code: verificationCode.required("Verification code is required"),
    mobile: mobile,
  }),
  addGiftCard: object(giftCardFields),
  checkGiftCardBalance: object(giftCardFields),
  addReceipt: object({
    restaurant: object({ id: text.required("Please select a restaurant") }),
    ...receiptFields,
  }),
  addReceiptWeb: object({
    restaurantId: text.required("Restaurant is required"),
    state: text.required("Select the state/territory in order to select a restaurant"),
    ...receiptFields,
  }),
  profileEditEmail: object({ email: email.required("Email is required") }),
  profileEditGivenName: object({ givenName: personName.required("First name is required") }),
  profileEditFamilyName: object({ familyName: personName.required("Last name is required") }),
  profileEditMobile: object({ mobile: mobile.required("Mobile is required") }),
  checkout: object(checkoutFields),
  guestCheckout: object({
    ...checkoutFields,
    givenName: personName.required("Given name is required"),
    surname: personName.required("Surname is required"),
    mobile: mobile.required("Mobile is required"),
    email: email.required("Email is required"),
  }),
  orderHelpGuestDetails: object({
    guestGivenName: personName.required("Given name is required"),
    guestFamilyName: personName.required("Family name is required"),
    guestMobile: mobile.required("Mobile is required"),
    guestEmail: email.required("Email is required"),
  }),
  makeCreditCard,
  npsForm: object({
    restaurantId: text.required("Restaurant is required"),
    state: text.required("Required field"),
    dateOfVisit: text.required("Date of visit is required"),
    timeOfVisit: text.required("Time of visit is required"),
    isPerksMember: boolean().required("required field"),
    mainsOrder: text.required("Order type is required"),
    orderType: text.required("Order type is required"),
    ...ratingFields,
  }),
  orderDrivenNpsForm: object(ratingFields),
  enquiry: object({
    dateOfVisit: date().when("topic", ([topic], dateOfVisit) =>
      topic === ENQUIRY_TOPICS.RESTAURANT_FEEDBACK
        ? dateOfVisit.required("Date of visit is required").max(new Date())
        : dateOfVisit.strip(),
    ),
    givenName: personName.required("First name is required"),
    familyName: personName.required("Last name is required"),
    feedbackType: feedbackText("Type of feedback is required"),
    email: email.required("Email is required"),
    mobile: mobile,
    message: text.required("Message is required"),
    orderType: feedbackText("Type of order is required"),
    restaurant: feedbackText("Restaurant is required"),
    topic: text.required("Topic is required"),
  }),
  streetNumber: object({ streetNumber: text.required("Your street number is required") }),
  npsCompetitionForm: object({
    givenName: personName.required("First name is required"),
    familyName: personName.required("Last name is required"),
    email: email.required("Email is required"),
    mobile: mobile.required("Mobile number is required"),
    response: text
      .matches(/^\s*\S+(\s+\S+){0,24}\s*$/, "Response must be 25 words or less")
      .required("Response is required"),
  }),
  createGiftCard: object({
    sendersGivenName: personName.required("Sender’s given name is required"),
    sendersSurname: personName.required("Sender’s surname is required"),
    sendersEmail: email.required("Sender’s email is required"),
    recipientsGivenName: personName.required("Recipient’s given name is required"),
    recipientsSurname: personName.required("Recipient’s surname is required"),
    recipientsEmail: email.required("Recipient’s email is required"),
  }),
  orderHelpAddNote: object({ notes: text.required("Note is required") }),
  /** Validated with the order type as context. */
  recommendationQuiz: object({
    group: object({ adults: number().min(1, "Add one or more adults to continue") }),
    mealType: text.required("Required"),
    basting: text.required("Required"),
  }),
  recommendationEngineInput: object({
    restaurantId: text.required(),
    cartId: text.required(),
    orderType: text.required(),
    group: object({ kids: guests(0), adults: guests(1) }),
    mealType: text.oneOf(Object.values(RECOMMENDATION_ENGINE.mealTypes).map(({ value }) => value)).required(),
    basting: text.oneOf(Object.values(BASTING_TYPES)).required(),
  }),
};

/**
 * Gives the full set for one market. The nationality goes only into the postcode message; the
 * pattern is the same for both.
 */
function withPostcodeOf(nationality: string) {
  // Nullable lets a missing postcode through as null, while anything written must be exactly four
  // digits: 3000 passes, 30000 doesn't.
  const postcode = unspaced.matches(/^\d{4}$/, `Please provide a valid ${nationality} postcode`).nullable();

  // The common schemas are spread by reference, so both markets hold the very same objects for
  // them.
  return {
    ...commonSchemas,
    profileEditPostcode: object({ postcode }),
    profile: object({
      givenName: text.required("First name is required"),
      familyName: text.required("Last name is required"),
      email: email.required("Email is required"),
      gender: text.nullable(),
      mobile: mobile.required("Mobile number is required"),
      postcode,
      state: text.nullable(),
    }),
  };
}

/**
 * Taken from what the function returns, so a schema added there or to commonSchemas becomes a
 * valid name for getSchema at once.
 */
export type Schemas = ReturnType<typeof withPostcodeOf>;

/** The schemas of Australia, for forms without a postcode. */
export const schemas: Schemas = withPostcodeOf("Australian");

const newZealandSchemas: Schemas = withPostcodeOf("New Zealand");

/**
 * Any market other than Australia gets the New Zealand set. Repeated calls return the same schema
 * object, as nothing is built here.
 */
export function getSchema<Name extends keyof Schemas>(name: Name, market: string): Schemas[Name] {
  return (market === MARKET.AUSTRALIA ? schemas : newZealandSchemas)[name];
}
