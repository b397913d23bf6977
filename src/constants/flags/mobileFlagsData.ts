/*
 * Defines the flags that this app reads, joined with those it shares with the website. Each entry
 * pairs a yup schema, built on first access, with the variants to set up in the flag service.
 * Nothing compares the two when the module loads, so a change to one has to be matched in the
 * other, which the flag tests verify. Freezing covers the list and each definition, but not the
 * arrays of variants inside.
 */
import { array, boolean, lazy, number, object, string } from "yup";
import { defineFlags, toggle } from "./defineFlags";
import { textWidth, variationSchema } from "./schemas";
import { webAndmobileFlagsData } from "./webAndmobileFlagsData";

/**
 * Typed as unknown[] so that `includes` takes an unchecked link. The match is exact: "Menu" counts
 * as a tab, whereas "menu" is treated as an address and refused.
 */
const TAB_NAMES: unknown[] = ["Menu", "Home", "Profile", "Offers", "More"];

/** Flags of this app. */
export const mobileFlagsData = Object.freeze({
  ...webAndmobileFlagsData,
  ...defineFlags({
    "catering-promo-tile": {
      // Unlike the promotions carousel, `link` has to be a whole address here, so neither a tab
      // name nor a path passes. The empty list is valid because the array sets no minimum, and
      // that is how the tile is turned off.
      schema: () =>
        array()
          .of(
            object({
              header: string().required(),
              description: string().nullable(),
              image: string().required(),
              link: string().url().required(),
            }),
          )
          .meta({ description: "The tile on the home screen that promotes catering." }),
      variants: [
        { description: "off", value: [] },
        {
          description: "Staging - AU",
          value: [
            {
              header: "Catering",
              description: "Feed the whole team",
              image: "https://images.example.com/catering.png",
              link: "https://www.example.com/catering",
            },
          ],
        },
      ],
    },
    "digital-gift-card": {
      // Not a toggle, because required() refuses a missing value, which the plain boolean of
      // toggle() lets through. False still counts as a value.
      schema: () => boolean().required().meta({ description: "Digital gift cards." }),
      variants: [{ description: "off state", value: false }],
    },
    "improved-order-confirmation-flow": toggle("The newer order confirmation flow."),
    "minimum-app-version": {
      // Off is an empty record, which passes because each field may be absent or null. Code that
      // reads the flag must therefore expect either platform's version to be missing, as well as a
      // null in place of the whole record. Versions are plain texts here, with no format checked.
      schema: () =>
        object({
          ios: string().nullable(),
          android: string().nullable(),
          bodyText: string().nullable(),
        })
          .nullable()
          .meta({ description: "Blocks an installed version older than this." }),
      variants: [
        { description: "off", value: {} },
        { description: "on", value: { ios: "23.0.0", android: "23.0.0" } },
      ],
    },
    "order-at-table-promotions": {
      // lazy picks the rule for `buttonLink` tile by tile, so one carousel can mix tabs and
      // addresses: "Menu" needs only to be a string, anything else has to be a URL. The variants
      // also carry `buttonLinkParams`, which the schema doesn't list. yup lets unknown keys
      // through, and forbidding them would make these variants fail.
      schema: () =>
        array()
          .of(
            object({
              numberOfDescriptionLines: number().integer(),
              /** The name of a tab, or a whole address. */
              buttonLink: lazy((link: unknown) => (TAB_NAMES.includes(link) ? string() : string().url())),
              header: string().required(),
              textWidth,
              image: string().required(),
              disclaimer: string().nullable(),
              description: string().nullable(),
              buttonText: string().required(),
              variant: variationSchema,
            }),
          )
          .meta({ description: "The carousel of promotions on the home screen." }),
      variants: [
        { description: "off", value: [] },
        {
          description: "Staging - AU",
          value: [
            {
              header: "Skip the queue",
              buttonText: "Order now",
              buttonLink: "Menu",
              buttonLinkParams: { category: "burgers" },
              image: "https://images.example.com/order-now.png",
            },
            {
              header: "Something sweet",
              buttonText: "See desserts",
              buttonLink: "Menu",
              buttonLinkParams: { category: "desserts" },
              image: "https://images.example.com/desserts.png",
            },
          ],
        },
      ],
    },
    "order-summary": toggle("Shows the active orders in the order summary."),
    "pay-with-gift-card": toggle("Payment by gift card."),
    "show-order-settings-on-menu-screen": {
      // As with the gift cards, a missing value is an error here and doesn't count as off.
      schema: () =>
        boolean().required().meta({
          description: "Sends a guest who has chosen no order settings from the menu to the settings.",
        }),
      variants: [{ description: "off state", value: false }],
    },
  }),
});
