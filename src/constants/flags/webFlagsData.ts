/*
 * Defines the website's flags and adds them to those shared with the app. Two carousels use the
 * same tile rules and the same example variants, and the location alert accepts either false or a
 * record of distances. Where mobileFlagsData has the same key, as with the table promotions, the
 * catalogue takes the app's definition because it spreads that list later.
 */
import { array, boolean, lazy, mixed, number, object, string } from "yup";
import { defineFlags, offAndOn, toggle } from "./defineFlags";
import { recordSchema, textWidth, variationSchema } from "./schemas";
import { webAndmobileFlagsData } from "./webAndmobileFlagsData";

/**
 * A link that starts with a slash, such as "/menu", needs only to be a string, and anything else
 * must be a whole address, so the app's tab names fail here. `disclaimer` and `description` may be
 * left out but not null, which the app's tiles do allow.
 */
const promotionTiles = () =>
  array().of(
    object({
      /** A path of the website, or a whole address. */
      buttonLink: lazy((link: unknown) => (String(link).startsWith("/") ? string() : string().url())),
      header: string().required(),
      textWidth,
      image: string().required(),
      disclaimer: string(),
      description: string(),
      buttonText: string().required(),
      variant: variationSchema,
    }),
  );

/**
 * Both carousels point to this one array, so a change to an example shows up in both flags.
 */
const promotionTileVariants = [
  { description: "empty", value: [] },
  {
    description: "Staging example",
    value: [
      {
        header: "Skip the queue",
        buttonText: "Order now",
        buttonLink: "/menu",
        image: "https://images.example.com/order-now.png",
      },
      {
        header: "Something new",
        buttonText: "See the menu",
        buttonLink: "/menu",
        image: "https://images.example.com/menu.png",
      },
      {
        header: "New here?",
        buttonText: "How it works",
        buttonLink: "/how-to",
        image: "https://images.example.com/how-to.png",
      },
    ],
  },
];

/**
 * Zero and fractions are refused, but an absent distance passes, so a record may set a threshold
 * for just some of the order types.
 */
const distance = number().integer().positive();
const distances = object({ pickup: distance, dinein: distance, delivery: distance });
const NO_LOCATION_ALERT = "Must be false or an object with distance thresholds";
/**
 * Gives one message for both kinds of bad value. typeError covers what isn't an object, such as
 * true, and the test covers bad distances, such as a pickup of 0. The object's own test reports
 * before the errors of its fields, so the text for `pickup` alone doesn't surface. The test calls
 * `distances`, which stays as it was because yup's methods return copies; calling `locationAlert`
 * there would recurse without end.
 */
const locationAlert = distances
  .typeError(NO_LOCATION_ALERT)
  .test("is-valid-location-alert", NO_LOCATION_ALERT, (value) =>
    distances.isValidSync(value, { strict: true }),
  )
  .meta({ description: "How far from the restaurant, in metres, an order raises the location alert." });

/** Flags of the website. The app reads some of its own: they must be served to it as well. */
export const webFlagsData = Object.freeze({
  ...webAndmobileFlagsData,
  ...defineFlags({
    "catering-delivery-enabled": toggle(
      "Delivery in the settings of a catering order: the one gate of the whole catering-delivery flow.",
      offAndOn,
    ),
    "catering-enabled": toggle("Catering orders.", offAndOn),
    "catering-order-promotions": {
      schema: () => promotionTiles().meta({ description: "The carousel of catering promotions." }),
      variants: promotionTileVariants,
    },
    "hide-catering-recommendation-engine": toggle("Hides the recommendation quiz for catering orders."),
    LocationAlert: {
      // An object schema would refuse false, so lazy lets exactly that value through. True is not
      // a way to turn the alert on: it goes to `locationAlert` and fails there.
      schema: () => lazy((value: unknown) => (value === false ? mixed<false>() : locationAlert)),
      variants: [
        { description: "off", value: false },
        {
          description: "on - 100m for all order types",
          value: { pickup: 100, dinein: 100, delivery: 100 },
        },
      ],
    },
    "order-at-table-promotions": {
      // The app has its own form of this key, whose links are tab names or whole addresses instead
      // of site paths.
      schema: () => promotionTiles().meta({ description: "The carousel of promotions." }),
      variants: promotionTileVariants,
    },
    "partial-point-redemption-enabled": toggle(
      "Lets members pay a part of a catering order with points and the rest by card.",
      offAndOn,
    ),
    "remove-guest-mobile-requirement": {
      // The schema asks only for an object and lists no fields, so the contents of `restaurantIds`
      // aren't checked.
      schema: () =>
        object().meta({ description: "Restaurants where a guest orders without a mobile number." }),
      variants: [{ description: "off", value: { restaurantIds: [] } }],
    },
    search: {
      // recordSchema makes one field for each key it finds, so { fries: "chips" } is checked as an
      // object whose `fries` must be a string, and an empty record passes. The on state comes
      // first among these variants, so their position doesn't tell which one is off.
      schema: () =>
        object({
          DEFAULT: boolean(),
          DELIVERY: boolean(),
          DINE_IN: boolean(),
          PICK_UP: boolean(),
          synonyms: recordSchema(string().defined()),
        }).meta({ description: "The search on the menu page, for each order type." }),
      variants: [
        {
          description: "on",
          value: {
            DEFAULT: true,
            DELIVERY: true,
            DINE_IN: true,
            PICK_UP: true,
            synonyms: { fries: "chips", kumara: "sweet potato" },
          },
        },
        {
          description: "off",
          value: { DEFAULT: false, DELIVERY: false, DINE_IN: false, PICK_UP: false, synonyms: {} },
        },
      ],
    },
  }),
});
