/*
 * Describes the flags of the ordering API as data: under each key stand a schema for the flag's
 * value and the variants it can be served with. Larger values are put together from shared schema
 * pieces, while plain switches come from `toggle`, which takes a description and, for some,
 * variants of their own. The schemas written out here are functions, so they are built when called
 * and not while the table is. The table passes through defineFlags and is then frozen, which stops
 * entries from being added or replaced but does not reach into them.
 */
import { array, boolean, mixed, number, object, string } from "yup";
import { defineFlags, offAndOn, toggle } from "./defineFlags";
import {
  DAYS,
  digitTexts,
  emptyOr,
  innerRecord,
  integerStringSchema,
  isoDateTime,
  recordSchema,
  restaurantIdSchema,
  storeTimeRange,
  texts,
  variationSchema,
} from "./schemas";
import { surpriseAndDelightCampaigns } from "./surpriseAndDelightCampaigns";

/**
 * Refuses 1.5 and accepts 2, but also accepts undefined, so each use adds `required()` where the
 * number must be there. Sharing it is harmless because yup's methods return a new schema and leave
 * this one as it is.
 */
const wholeNumber = number().integer();

/**
 * Spread into both the defaults and the restaurant overrides of "automated-refunds", so a field
 * added here is accepted in both. None of these is required, so an override may leave out any of
 * them.
 */
const refundSettings = {
  automatedRefundThresholdInCents: wholeNumber,
  lowerRefundCountThreshold: wholeNumber,
  upperRefundCountThreshold: wholeNumber,
  enabledRefundAsGiftCard: boolean(),
  enabledPaypal: boolean(),
  enabledGuest: boolean(),
};

/** Options that carry a tag. */
const markedOptions = {
  // Shared by "menu-options-new" and "menu-options-our-choice", so a change here alters both
  // flags. Either field may be left out, but a product named in `parentPlu` must have a list. In
  // the variant with both, 1000528 is marked under each product and 1000187 only under 12345678.
  schema: () =>
    emptyOr(
      object({
        /** Marked wherever they appear. */
        plus: digitTexts,
        /** From a main product's PLU to the options marked under it alone. */
        parentPlu: recordSchema(digitTexts.required()),
      }),
      object(),
    ),
  variants: [
    { description: "On - Global only", value: { plus: ["1000528", "1000187"] } },
    {
      description: "On - Parent-specific only",
      value: { parentPlu: { "12345678": ["1000528", "1000187"] } },
    },
    {
      description: "On - Both global and parent-specific",
      value: { plus: ["1000528"], parentPlu: { "12345678": ["1000187"] } },
    },
    { description: "Off", value: {} },
  ],
};

/**
 * The same three moods are written out again for the numbers in `modifier` and
 * `kilojoulesThresholdPerPerson`, so a new mood has to be added there as well.
 */
const textsByMood = innerRecord({ balanced: texts, healthy: texts, indulgent: texts });
/**
 * One shape for all six categories of the quiz, with no field required. A modifier is any number,
 * so 0.5 passes, whereas the kilojoule thresholds have to be whole.
 */
const quizCategory = innerRecord({
  blacklistedProducts: textsByMood,
  handle: string(),
  modifier: innerRecord({ balanced: number(), healthy: number(), indulgent: number() }),
});

/**
 * Used by both On variants of "zendesk-chat", so that they differ in `showOnAllPages` alone.
 */
const helpDeskRequest = "https://help.example.com/requests/new";

/** Flags of the ordering API. The app reads some of its own: they must be served to it as well. */
export const apiFlagsData = Object.freeze(
  defineFlags({
    "adyen-merchant-mapping": {
      // A value that is not empty needs `companyMerchantId`. The list of franchises may be absent
      // or empty, as two of the variants show, but each entry in it needs both ids: one entry with
      // half a pair makes the whole value invalid.
      schema: () =>
        emptyOr(
          object({
            companyMerchantId: string().required(),
            franchiseMerchants: array().of(
              object({ merchantId: string().required(), restaurantId: restaurantIdSchema.required() }),
            ),
          }),
          object(),
        ),
      variants: [
        {
          description: "On",
          value: {
            companyMerchantId: "merchantAccount",
            franchiseMerchants: [{ merchantId: "merchant_1", restaurantId: "123" }],
          },
        },
        { description: "Company only", value: { companyMerchantId: "merchant_1" } },
        { description: "Empty array", value: { companyMerchantId: "merchant_1", franchiseMerchants: [] } },
        { description: "Off", value: {} },
      ],
    },
    "automated-refunds": {
      // Defaults and overrides ask for different things. The defaults may be left out altogether,
      // but if present they need `enabled` and the start of the window. An override needs
      // `enabled` alone, as `{ enabled: false }` for restaurant 1 shows, so code that reads one
      // must expect the other fields to be undefined.
      schema: () =>
        object({
          defaultValues: innerRecord({
            ...refundSettings,
            enabled: boolean().required(),
            postOrderRefundWindowStartInHours: wholeNumber.required(),
            postOrderRefundWindowEndInHours: wholeNumber,
          }).optional(),
          restaurantOverrides: recordSchema(
            object({
              ...refundSettings,
              enabled: boolean().required(),
              postOrderRefundWindowStartInHours: wholeNumber,
              postOrderRefundWindowEndInHours: number(),
            }),
          ),
        }).meta({ description: "Automated refunds with their windows and thresholds." }),
      variants: [
        {
          description: "Inactive",
          value: {
            defaultValues: { enabled: false, postOrderRefundWindowStartInHours: 1 },
            restaurantOverrides: { "1": { enabled: false } },
          },
        },
      ],
    },
    "catering-blocked-timeslots": {
      // From a restaurant's id to its days, each with the slots blocked on it. In the second
      // variant restaurant 87 loses four slots on the first day and one on the next, while
      // restaurant 45 loses a single slot. The pattern wants two digits for month and day, so a
      // month written as 9 instead of 09 is refused. A restaurant without blocked slots is simply
      // not a key.
      schema: () =>
        recordSchema(
          array()
            .of(
              object({
                blockTimeSlots: texts.required(),
                date: string()
                  .matches(/^\d{4}-\d{2}-\d{2}$/)
                  .required(),
              }),
            )
            .required(),
        ),
      variants: [
        { description: "Off", value: {} },
        {
          description: "Two restaurants",
          value: {
            "45": [{ blockTimeSlots: ["12:00"], date: "2025-09-27" }],
            "87": [
              { blockTimeSlots: ["11:00", "11:30", "12:00", "12:30"], date: "2025-09-27" },
              { blockTimeSlots: ["12:00"], date: "2025-09-28" },
            ],
          },
        },
      ],
    },
    "catering-short-lead-times": {
      // Each restaurant has a list of entries by weekday; a `dayIndex` of 7 or a negative lead
      // time is refused. In the enabled variant, restaurant 87 takes Sunday orders for the same
      // day with 60 minutes' notice, if they are placed by 17:00 and come to no more than 500. The
      // cut-off time and both maximum values may be null or absent, so a reader has to handle
      // both. `enabled` and `stores` are set apart: turning the switch off does not require
      // emptying the list.
      schema: () =>
        object({
          /** The master switch. */
          enabled: boolean().required(),
          /** The highest order value eligible, for every restaurant. */
          cateringPickupWindowMaxOrderValue: number().nullable(),
          stores: recordSchema(
            array()
              .of(
                object({
                  /** 0 is Sunday. */
                  dayIndex: wholeNumber.min(0).max(6).required(),
                  /** 0 is the same day, 1 the next. */
                  cateringPickupWindowStartsInDays: wholeNumber.min(0).required(),
                  cateringPickupWindowSameDayLeadTimeInMin: wholeNumber.min(0).required(),
                  /** The latest time to place a same-day order. */
                  cateringPickupWindowSameDayCutOffTime: string().nullable(),
                  cateringPickupWindowMaxOrderValue: number().nullable(),
                }),
              )
              .required(),
          ),
        }).meta({
          description: "Same-day and next-day pick-up lead times of catering, for each restaurant.",
        }),
      variants: [
        {
          description: "Off",
          value: { enabled: false, cateringPickupWindowMaxOrderValue: null, stores: {} },
        },
        {
          description: "Enabled with same-day pickup for a restaurant",
          value: {
            enabled: true,
            cateringPickupWindowMaxOrderValue: 500,
            stores: {
              "87": [
                {
                  dayIndex: 0,
                  cateringPickupWindowStartsInDays: 0,
                  cateringPickupWindowSameDayLeadTimeInMin: 60,
                  cateringPickupWindowSameDayCutOffTime: "17:00",
                  cateringPickupWindowMaxOrderValue: 500,
                },
              ],
            },
          },
        },
      ],
    },
    competition: {
      // All fields are required, though the blacklist may be an empty list. There is no on-off
      // field: the disabled variant is a complete value whose window closed in the year 2000, so
      // only its dates keep the competition off. The blacklist holds numbers, while `plus` holds
      // PLUs as texts, so an id read as text has to be converted before it is compared.
      schema: () =>
        object({
          name: string().required(),
          /** Of its menu entry. */
          handle: string().required(),
          /** Products that take part; the menu shows them under the handle. */
          plus: digitTexts.required(),
          restaurantIdBlacklist: array().of(number().defined()).required(),
          startDate: isoDateTime.required(),
          endDate: isoDateTime.required(),
        }).meta({ description: "The competition and its menu entry." }),
      variants: [
        {
          description: "disabled",
          value: {
            name: "Spin to Win",
            handle: "spin-to-win-march-2024",
            plus: ["4011", "4001"],
            restaurantIdBlacklist: [],
            startDate: "2000-02-26T00:00:00.000Z",
            endDate: "2000-02-26T13:59:59.000Z",
          },
        },
      ],
    },
    "condense-choices": toggle("Reshapes the menu of the point of sale so that products can come in sizes."),
    "daypart-menus": {
      // `storeIds` is either the word "all" or a list of strings, which no single yup type covers,
      // hence `mixed` with a test of its own: ["87"] passes, while [87] and "87" fail. The two
      // defaults fill in an empty list when a value is cast, so {} becomes a flag without daypart
      // menus. `lowercase()` changes a day's text during a cast, before it is compared with DAYS.
      schema: () =>
        object({
          daypartMenus: array()
            .of(
              object({
                categoryHandle: string().required(),
                categoryName: string(),
                storeIds: mixed<"all" | string[]>()
                  .test(
                    "is-all-or-array",
                    'storeIds must be "all" or array of strings',
                    (value) =>
                      value === "all" ||
                      (Array.isArray(value) && value.every((storeId) => typeof storeId === "string")),
                  )
                  .required(),
                enabled: boolean().required(),
                storeTimeRange: storeTimeRange.required(),
                daysIncluded: array().of(string().lowercase().oneOf(DAYS).defined()).default([]),
              }),
            )
            .default([]),
        }).meta({ description: "Menu categories that show in a daily window only." }),
      variants: [{ description: "off", value: { daypartMenus: [] } }],
    },
    "default-selected-options": {
      // All the lists have to be present, even if empty, as in the inactive variant; leaving one
      // out makes the value invalid. Choices are given by name, while options, products and
      // restaurants are checked as texts of digits, so a number such as 87 is written "87".
      schema: () =>
        object({
          enabled: boolean().required(),
          choiceNames: texts.required(),
          optionPlus: digitTexts.required(),
          productPlus: digitTexts.required(),
          restaurantIds: digitTexts.required(),
          targets: variationSchema,
        }).meta({ description: "Which choices have default options, and which." }),
      variants: [
        {
          description: "Inactive",
          value: {
            enabled: false,
            choiceNames: [],
            optionPlus: [],
            productPlus: [],
            restaurantIds: [],
            targets: "inactive",
          },
        },
      ],
    },
    "delivery-discount-campaign": {
      // `fee` must be there, but its cents and its points may each be left out, so a reader cannot
      // count on both. The disabled variant is a full value with a fee of 0 cents and 50 points;
      // as there is no on-off field, it is its past dates that keep it from applying.
      schema: () =>
        object({
          startDate: isoDateTime.required(),
          endDate: isoDateTime.required(),
          /** What delivery costs while the campaign runs. */
          fee: innerRecord({ cents: wholeNumber, points: wholeNumber }).required(),
          restaurantIdBlacklist: digitTexts,
        }).meta({ description: "A lower delivery fee between two dates." }),
      variants: [
        {
          description: "Disabled",
          value: {
            startDate: "2022-04-08T19:00:00.000Z",
            endDate: "2022-04-15T19:00:00.000Z",
            fee: { cents: 0, points: 50 },
            restaurantIdBlacklist: [],
          },
        },
      ],
    },
    "disable-change-of-first-name": toggle("Locks a member's first name once it is set."),
    "disable-change-of-mobile": toggle("Locks a member's mobile number once it is set."),
    "dynamic-nutrition-data": toggle(
      "Joins the nutrition table uploaded to the content system with the menu.",
    ),
    "enable-delivery-best-estimate-api": toggle(
      "Takes delivery estimates from the best-estimate logic of the point of sale.",
    ),
    "hidden-menu-category": {
      // The list of categories and the offer can each be left out. An offer that is present needs
      // both its hash and its list of PLUs. The list may be empty, but `required()` refuses an
      // empty string, so the Off variant carries a filled-in hash beside its empty lists.
      schema: () =>
        object({
          categoryHandles: texts,
          categoryHiddenMenuOffer: innerRecord({
            offerHash: string().required(),
            plus: texts.required(),
          }).optional(),
        }).meta({ description: "Menu categories to hide, and the offer that unlocks them." }),
      variants: [
        {
          description: "Off",
          value: {
            categoryHandles: [],
            categoryHiddenMenuOffer: { offerHash: "default-offer-hash", plus: [] },
          },
        },
      ],
    },
    "hide-basting-when-protein-selected": {
      // Both lists may be absent as well as empty, so a reader needs a fallback for undefined.
      // With both empty, as in the off variant, no product and no protein option qualifies and
      // each basting choice stays visible.
      schema: () =>
        object({
          /** Each needs `NumChoicesMin` 0 for its basting in the menu of the point of sale. */
          productsThatCanHideBasting: digitTexts,
          proteinChoicesThatCanHideBasting: digitTexts,
        }).meta({ description: "Products and protein options that hide a product's choice of basting." }),
      variants: [
        {
          description: "off",
          value: { productsThatCanHideBasting: [], proteinChoicesThatCanHideBasting: [] },
        },
      ],
    },
    "holiday-surcharges": toggle("Adds the surcharges that the point of sale works out."),
    "menu-cache-regeneration-enabled": {
      // Only `maxRetries` is required. The off variant is not an empty value: it still sets 10
      // retries and one message that ends them early, and it leaves out `restaurantIds`, so the
      // absence of that list has to be handled.
      schema: () =>
        object({
          maxRetries: wholeNumber.required(),
          /** Error texts of the point of sale after which nothing is tried again. */
          nonRetryErrorMessages: texts,
          restaurantIds: digitTexts,
        }).meta({ description: "The long-lived menu cache." }),
      variants: [
        {
          description: "Off Variation",
          value: {
            maxRetries: 10,
            nonRetryErrorMessages: [
              "TILLORA: L_MAIN MENU menu(s) could be found, but is unavailable at this location",
            ],
          },
        },
      ],
    },
    "menu-free-items": surpriseAndDelightCampaigns,
    "menu-options-new": markedOptions,
    "menu-options-our-choice": markedOptions,
    "minimum-catering-order-spend": {
      // The value is a bare number and not an object. 0 serves as Off because an order's total is
      // never below it, so the minimum bars nothing. Negative and fractional amounts, such as
      // 149.5, are refused.
      schema: () =>
        wholeNumber.min(0).meta({ description: "The least that a catering order has to come to." }),
      variants: [
        { description: "On", value: 150 },
        { description: "Off", value: 0 },
      ],
    },
    "order-type-tillora-webhook": toggle(
      "Applies the restaurant status changes that the point of sale reports by webhook.",
    ),
    "out-of-stock-products": toggle("Marks products as out of stock for the apps."),
    "partial-point-redemption-enabled": toggle(
      "Splits catering orders between points and card in pre-authorisation, capture, refund, edit and cancel.",
      offAndOn,
    ),
    "past-orders-limit": {
      // Both ends of the range count, so 1 and 100 pass while 0 and 101 fail. A limit of 0 is
      // therefore no way to turn the flag off; that is what the empty object is for, and with it
      // `limit` is undefined.
      schema: () => emptyOr(object({ limit: wholeNumber.min(1).max(100).required() }), object()),
      variants: [
        { description: "On", value: { limit: 10 } },
        { description: "Off", value: {} },
      ],
    },
    "payment-account-reference": toggle("Passes the payment account reference on to the point of sale."),
    "payment-report-card-type": toggle("Reports the card type to the point of sale with each new order."),
    "products-min-qty-and-qty-increment": {
      // The value is a list, so its Off is [] and not {}. By the first entry of the On variant,
      // PLU 15206 goes 6, 8, 10; by the last, PLU 15154 goes 3, 6, 9. An increment of 0 is
      // refused, as it would never move the quantity on. PLUs are numbers here, unlike the texts
      // of digits in other flags, so they need converting before a comparison.
      schema: () =>
        emptyOr(
          array().of(
            object({
              plu: wholeNumber.positive().required(),
              minQty: wholeNumber.min(1).required(),
              qtyIncrement: wholeNumber.min(1).required(),
            }),
          ),
          array(),
        ),
      variants: [
        {
          description: "On",
          value: [
            { plu: 15206, minQty: 6, qtyIncrement: 2 },
            { plu: 15202, minQty: 4, qtyIncrement: 2 },
            { plu: 15154, minQty: 3, qtyIncrement: 3 },
          ],
        },
        { description: "Off", value: [] },
      ],
    },
    "public-holiday-override": toggle("Treats the day as a public holiday.", [
      { description: "default", value: false },
    ]),
    "recommendations-engine": {
      // Nothing is required at the top, which is why {} is valid as Off; code that reads the quiz
      // must expect each part to be missing. Exclusions and thresholds are split by mood, and the
      // categories hold further tables by mood inside them. `maxTries` is the one setting that
      // applies to all moods alike.
      schema: () =>
        object({
          categories: innerRecord({
            desserts: quizCategory,
            drinks: quizCategory,
            kids: quizCategory,
            mains: quizCategory,
            sides: quizCategory,
            snacks: quizCategory,
          }),
          excludedCategories: textsByMood,
          excludedMenuCategories: textsByMood,
          kilojoulesThresholdPerPerson: innerRecord({
            balanced: wholeNumber,
            healthy: wholeNumber,
            indulgent: wholeNumber,
          }),
          maxTries: wholeNumber,
        }).meta({ description: "The configuration of the recommendation quiz." }),
      variants: [{ description: "Off", value: {} }],
    },
    "remove-kj-from-description": toggle(
      "Strips kilojoule texts from the product descriptions of the point of sale.",
    ),
    "restaurant-wait-time-thresholds": toggle("Adds time to an order's estimate by its total."),
    "save-order-addresses-and-restaurants": toggle("Stores members' addresses in the API's database."),
    "select-initial-kilojoules-from-nutrition-data": toggle(
      "Takes a product's initial kilojoules from the uploaded nutrition table.",
    ),
    "show-cms-featured-products": toggle(
      "Takes the popular-this-week products from the content system, not from a configuration file.",
    ),
    "show-cms-menu-promotion-modal": toggle(
      "Takes the menu promotion modal from the content system, not from a configuration file.",
    ),
    "show-cms-upsell-modal": toggle(
      "Takes the modal of recommended products from the content system or the engagement service.",
    ),
    "tembara-campaign": {
      // `status` must be one of the three texts, spelt exactly so. The variants show how the other
      // fields go with it: before the start both are null, while live both are set, and afterwards
      // the date stays and the offer is null. The schema does not tie them to the status, so a
      // reader has to check for null even when the campaign is live.
      schema: () =>
        object({
          status: string().oneOf(["PRE_LIVE", "LIVE", "POST_LIVE"]).required(),
          startDate: string().nullable(),
          /** Of the point of sale. */
          offerId: string().nullable(),
        }).meta({ description: "The status, start date and offer of a branded campaign." }),
      variants: [
        {
          description: "Pre-Live - Campaign not started",
          value: { status: "PRE_LIVE", startDate: null, offerId: null },
        },
        {
          description: "Live - Campaign is active",
          value: { status: "LIVE", startDate: "2026-04-29T00:00:00.000Z", offerId: "TEMBARA_OFFER_ID" },
        },
        {
          description: "Post-Live - Campaign has ended",
          value: { status: "POST_LIVE", startDate: "2026-04-29T00:00:00.000Z", offerId: null },
        },
      ],
    },
    "zendesk-chat": {
      // `showOnAllPages` is optional, and leaving it out is not the same as false: the plain On
      // variant omits it, and only an explicit false gives the variant that excludes the menu.
      // Code that reads it has to tell undefined from false, so a simple test for truth would mix
      // up the two.
      schema: () => emptyOr(object({ url: string().required(), showOnAllPages: boolean() }), object()),
      variants: [
        { description: "On", value: { url: helpDeskRequest } },
        { description: "On - exclude menu", value: { url: helpDeskRequest, showOnAllPages: false } },
        { description: "Off", value: {} },
      ],
    },
    "zendesk-contact-data": {
      // A restaurant may have null for either address: in the second list of variants, restaurants
      // 1 and 2 have only an area manager's address and restaurant 3 only its own. The fallback
      // addresses may be absent but not null. A restaurant's id stands twice, as the key and as
      // `restaurantId`; the schema does not compare them, so they have to be kept equal by hand.
      schema: () =>
        object({
          contactDataByRestaurantId: recordSchema(
            object({
              areaManagerEmail: string().email().nullable(),
              restaurantEmail: string().email().nullable(),
              restaurantId: integerStringSchema,
            }),
          ),
          fallbackContactData: innerRecord({
            areaManagerEmail: string().email(),
            restaurantEmail: string().email(),
          }),
        }).meta({ description: "The help desk's contact addresses, for each restaurant." }),
      variants: [
        {
          description: "fallback",
          value: {
            contactDataByRestaurantId: {},
            fallbackContactData: {
              areaManagerEmail: "area@example.com",
              restaurantEmail: "restaurant@example.com",
            },
          },
        },
        {
          description: "fallback",
          value: {
            contactDataByRestaurantId: {
              "1": { areaManagerEmail: "north@example.com", restaurantEmail: null, restaurantId: "1" },
              "2": { areaManagerEmail: "north@example.com", restaurantEmail: null, restaurantId: "2" },
              "3": { areaManagerEmail: null, restaurantEmail: "three@example.com", restaurantId: "3" },
            },
            fallbackContactData: {
              areaManagerEmail: "area@example.com",
              restaurantEmail: "restaurant@example.com",
            },
          },
        },
      ],
    },
  }),
);
