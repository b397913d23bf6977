/*
 * Holds the flags that the website and this app have in common. Both webFlagsData and
 * mobileFlagsData spread this list into their own, so an edit here reaches both. Spreading copies
 * references to the same frozen definitions, which means that a schema built through one list is
 * already there for the other. Most entries are plain toggles, and the rest are records or lists
 * whose empty form is the off state.
 */
import { array, boolean, object, string } from "yup";
import { defineFlags, toggle } from "./defineFlags";
import { digitTexts, texts } from "./schemas";

/** Flags of the website and of this app. */
export const webAndmobileFlagsData = Object.freeze(
  defineFlags({
    "alcohol-with-food-wa": {
      // The two lists follow different rules: a category handle can be any text, while a PLU
      // consists of digits only, so "123" passes and "12a" doesn't. Either list may be absent. Two
      // empty lists exclude nothing.
      schema: () =>
        object({
          /** Handles of menu categories. */
          excludedCategories: texts,
          excludedPLUs: digitTexts,
        }).meta({
          description:
            "What can't serve as the other item that an alcohol purchase in Western Australia needs.",
        }),
      variants: [{ description: "disabled", value: { excludedCategories: [], excludedPLUs: [] } }],
    },
    "coming-soon-restaurant-whitelist": {
      // Each ID is a text of digits such as "42". Neither the range nor duplicates are checked,
      // unlike restaurantIdSchema, which stops at 999.
      schema: () =>
        object({ restaurantIds: digitTexts }).meta({
          description: "Restaurants shown as coming soon.",
        }),
      variants: [{ description: "Disabled", value: { restaurantIds: [] } }],
    },
    "default-to-current-location-address-autocomplete": toggle(
      "Starts the restaurant search from the current location, not from an empty field with past restaurants.",
      [{ description: "Disabled", value: false }],
    ),
    "digital-wallet": {
      // The only variant here is true, against the usual order in which the off state comes first.
      // The value must also be present, since required() refuses undefined and null.
      schema: () => boolean().required().meta({ description: "The entry to the digital wallet." }),
      variants: [{ description: "default value", value: true }],
    },
    "enable-liveperson": toggle("The LivePerson chat bot, which this app doesn't offer."),
    "halal-alert": {
      // An empty list means that no restaurant shows the notice. The list itself is optional in
      // the schema, so a reader can also meet a record without it.
      schema: () =>
        object({ restaurantIds: digitTexts }).meta({
          description: "Restaurants that show the halal notice.",
        }),
      variants: [{ description: "off", value: { restaurantIds: [] } }],
    },
    "hidden-menu-category": {
      // Stricter than the restaurant lists: the array must be there, and so must the text of each
      // entry. An empty array still satisfies required(), which the "None" variant relies on.
      schema: () =>
        object({ categoryHandles: array().of(string().required()).required() }).meta({
          description: "Menu categories to hide.",
        }),
      variants: [{ description: "None", value: { categoryHandles: [] } }],
    },
    "menu-category-descriptions": toggle("Shows a description under each menu category."),
    "menu-item-groups": {
      // Each group must state `enabled` and bring its `options`, though that array may be empty.
      // False satisfies required(), so a disabled group is valid. `subtitle`, `bestValue` and
      // `retainChoices` may be null or absent, and readers have to treat both alike. `plu` is any
      // non-empty text here, not digits only as in digitTexts.
      schema: () =>
        array()
          .of(
            object({
              enabled: boolean().required(),
              options: array()
                .of(
                  object({
                    isDefault: boolean().required(),
                    label: string().required(),
                    plu: string().required(),
                    subtitle: string().nullable(),
                    bestValue: boolean().nullable(),
                  }),
                )
                .required(),
              retainChoices: boolean().nullable(),
              restaurantIds: digitTexts,
            }),
          )
          .meta({ description: "Products offered as one group of options, for each restaurant." }),
      variants: [{ description: "off", value: [] }],
    },
    "mixed-basting": toggle("Allows several bastings on one product."),
    "nutritional-data": toggle("Shows nutrition (kilojoule) figures."),
    "out-of-stock-products": toggle("Keeps guests from choosing menu items that are out of stock."),
    "pay-with-apple-pay": toggle("Offers Apple Pay where the device does."),
    "pay-with-google-pay": toggle("Offers Google Pay where the device does."),
    "pay-with-paypal": toggle("Offers PayPal where it is available."),
    "recommendations-engine-restaurant-whitelist": {
      // The list is called `restaurants` here, not `restaurantIds` as in the neighbouring flags.
      // yup ignores unknown keys, so a value under the wrong name would pass and leave the list
      // undefined. The off variant has no list at all, so code that reads this flag must cope with
      // its absence.
      schema: () =>
        object({ restaurants: digitTexts }).meta({
          description: "Restaurants that offer the recommendation quiz.",
        }),
      variants: [{ description: "off", value: {} }],
    },
    "remove-from-cart": toggle(
      "Every way of removing from the cart: clearing the order, removing a sub-cart, the bin button.",
    ),
    reorder: toggle("Ordering a past order again."),
    "save-order-addresses-and-restaurants": toggle(
      "Serves the restaurant and address search from the member's saved addresses.",
    ),
    "show-description": toggle("Shows the descriptions of menu items."),
    "show-support-ticket-flow": toggle("Support tickets in the app, in place of the external help site."),
    "tab-ordering-restaurant-whitelist": {
      // Same shape as the coming-soon and halal flags, so a number such as 42 is cast to "42"
      // before its digits are checked.
      schema: () =>
        object({ restaurantIds: digitTexts }).meta({
          description: "Restaurants that offer ordering on a table's tab (group ordering).",
        }),
      variants: [{ description: "Disabled", value: { restaurantIds: [] } }],
    },
  }),
);
