import { apiFlagsData } from "./apiFlagsData";
import { defineFlags, toggle } from "./defineFlags";
import { mobileFlagsData } from "./mobileFlagsData";
import { webFlagsData } from "./webFlagsData";

/** What only this app knows. The lists that it shares with the website and the ordering API lack them. */
const ownSwitches = defineFlags({
  "account-deletion": toggle("Lets members delete their account."),
  "allergen-information": toggle("What the lines of an order contain, and whom they suit."),
  "build-your-own-category": toggle('The menu category "Build Your Own".'),
  "communication-preferences": toggle("The entry to the communication preferences."),
  "dietary-preferences": toggle("Hides from the menu what doesn't suit the guest."),
  favourites: toggle("The entry to the favourites."),
  "improved-menu-screen": toggle("The newer tiles of the menu."),
  "improved-order-confirmation-screen": toggle("The newer screen after an order has been completed."),
  "new-product-detail": toggle("A picker of its own for each kind of choice."),
  "new-product-size-picker": toggle("The newer picker of sizes."),
  "pos-auto-bundle": toggle("Has the point of sale find meals among single products."),
  "product-size-picker": toggle("Offers a product's other sizes."),
  "promo-codes": toggle("Lets members enter promo codes."),
  "purchase-alcohol": toggle("Sells alcohol."),
  "show-delivery-tracking": toggle("Follows a delivery on its way."),
});

/** Every flag. Where a key stands in several lists, the app's own form counts. */
export const catalogue = { ...apiFlagsData, ...webFlagsData, ...mobileFlagsData, ...ownSwitches };
