/*
 * Makes the set of feature flags that a new world starts with. Most values are the same
 * everywhere; the market decides only the lists of restaurant ids. Each call builds a new object,
 * so what a test changes in one world doesn't reach the next. createWorld hands that one object
 * both to the menus and to the world, so a flag is changed by setting its key, not by putting
 * another object in its place.
 */
import type { FeatureFlags } from "../../src/constants/flags/FlagKey";
import type { Market } from "./createWorld";
import { australia } from "./restaurants/australia";
import { newZealand } from "./restaurants/newZealand";

/** By flag key. One that the app doesn't know won't compile. */
export type Flags = { -readonly [Key in keyof FeatureFlags]: FeatureFlags[Key] };

/** What the flag service serves at each start: the newest face of everything. Pictures are named as in backend/pictures. */
export function createFlags(market: Market): Flags {
  const places = market === "au" ? australia : newZealand;
  // A restaurant without a list of what it takes counts as taking everything, so it is included
  // here. One whose list lacks "DINE_IN" is left out.
  const dineIn = places.filter(({ takes }) => !takes || takes.includes("DINE_IN")).map(({ id }) => id);

  // The two whitelists built from dineIn hold the very same array: adding an id to one in place
  // would change the other as well, so give a flag a new array instead. The show-braze keys are
  // spread in last, but no key written out above begins that way, so they replace nothing. That
  // holds for "order-at-table-promotions" too, which is a list of tiles under its own name and a
  // plain true under the prefixed one.
  return {
    // Accounts
    "account-deletion": true,
    "communication-preferences": true,
    "digital-wallet": true,
    "disable-change-of-first-name": false,
    "disable-change-of-mobile": false,
    favourites: true,
    "promo-codes": true,

    // Restaurants and addresses
    "coming-soon-restaurant-whitelist": { restaurantIds: market === "au" ? ["259"] : ["381"] },
    "default-to-current-location-address-autocomplete": true,
    "halal-alert": { restaurantIds: market === "au" ? ["163"] : [] },
    LocationAlert: { pickup: 20_000, dinein: 500, delivery: 20_000 },
    "save-order-addresses-and-restaurants": true,
    "show-order-settings-on-menu-screen": true,

    // Menu
    "alcohol-with-food-wa": {
      excludedCategories: ["drinks", "desserts"],
      excludedPLUs: ["1000721", "1000724"],
    },
    "allergen-information": true,
    "build-your-own-category": true,
    "catering-enabled": true,
    "dietary-preferences": true,
    "hidden-menu-category": { categoryHandles: ["cutleryAndSachets"] },
    "improved-menu-screen": true,
    "menu-category-descriptions": true,
    "menu-item-groups": [
      {
        enabled: true,
        retainChoices: true,
        restaurantIds: [],
        options: [
          { plu: "1001314", label: "Ardelca", subtitle: "The one that made us famous", isDefault: true },
          { plu: "1001316", label: "Double Ardelca", bestValue: true, isDefault: false },
        ],
      },
    ],
    "mixed-basting": true,
    "new-product-detail": true,
    "new-product-size-picker": true,
    "nutritional-data": true,
    // Tells of a shortage on every menu: no face to greet a newcomer with.
    "out-of-stock-products": false,
    "pos-auto-bundle": true,
    "product-size-picker": true,
    "purchase-alcohol": true,
    "recommendations-engine-restaurant-whitelist": { restaurants: dineIn },
    "tab-ordering-restaurant-whitelist": { restaurantIds: dineIn },

    // Cart and payment
    "partial-point-redemption-enabled": true,
    "pay-with-apple-pay": true,
    "pay-with-gift-card": true,
    "pay-with-google-pay": true,
    "pay-with-paypal": true,
    "remove-from-cart": true,

    // Placed orders
    "improved-order-confirmation-flow": true,
    "improved-order-confirmation-screen": true,
    "order-summary": true,
    reorder: true,
    "show-delivery-tracking": true,
    "show-support-ticket-flow": true,

    // Home
    "catering-promo-tile": [
      {
        header: "Feed the whole office",
        description: "Platters for 8 to 150 people, ready when you are.",
        image: "feast",
        link: "https://example.com/catering",
      },
    ],
    "minimum-app-version": {},
    "order-at-table-promotions": [
      {
        header: "The Ardelca is here",
        image: "ardelcaPoster",
        textWidth: "60%",
        buttonText: "Order now",
        buttonLink: "Menu",
        buttonLinkParams: { category: "Ardel's Specialities" },
      },
      {
        header: "Earn with every order",
        image: "perksPoster",
        textWidth: "60%",
        buttonText: "See your perks",
        buttonLink: "Perks",
      },
      {
        header: "Late night? We're up",
        image: "lateNightPoster",
        textWidth: "60%",
        buttonText: "See the menu",
        buttonLink: "Menu",
      },
    ],
    ...Object.fromEntries(contentCardTypes.map((type) => [`show-braze-${type}`, true])),
  };
}

/**
 * Each name becomes a flag that is switched on: "hot-picks" gives "show-braze-hot-picks": true.
 * The key is put together only at run time, so a name has to be spelled here exactly as its key
 * ends. The list may stand below createFlags because it is read when that function runs, after the
 * module has loaded; a call while the module is still loading would fail.
 */
const contentCardTypes = [
  "popular-this-week",
  "app-home-screen",
  "menu-hero-image",
  "hero-banner",
  "app-content-block",
  "content-image-block",
  "page-header-block",
  "special-offer-promotion-modal",
  "perks-signed-in",
  "app-perks-header-image",
  "post-order-content",
  "menu-content",
  "hot-picks",
  "welcome-page-header",
  "order-at-table-promotions",
  "catering-order-promotions",
];
