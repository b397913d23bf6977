/*
 * Passes five of the app's events on to Facebook. Four go out under the names in the table; a
 * completed order uses the purchase call, which takes the amount and the currency as arguments of
 * its own. Any other event matches no case and sends nothing. There is no `page`, `identify` or
 * `reset` here, so Facebook isn't told of those either.
 */
import { ANALYTICS_EVENTS } from "@/constants";
import { facebook } from "@/platform/analytics";
import { getConfig } from "../config";
import type { Destination } from "./Destination";

const FACEBOOK_PIXEL_EVENTS = {
  [ANALYTICS_EVENTS.PRODUCT_VIEWED]: "fb_mobile_content_view",
  [ANALYTICS_EVENTS.PRODUCT_ADDED]: "fb_mobile_add_to_cart",
  [ANALYTICS_EVENTS.PAYMENT_INFO_ENTERED]: "fb_mobile_add_payment_info",
  [ANALYTICS_EVENTS.CHECKOUT_STARTED]: "fb_mobile_initiated_checkout",
};

export const facebookDestination: Destination = {
  name: "facebook",

  // Taken apart in the parameter list, the two still narrow together: each case knows the type of
  // its `properties`.
  track(...[event, properties]) {
    const { CURRENCY } = getConfig();
    switch (event) {
      case ANALYTICS_EVENTS.PRODUCT_VIEWED:
        return facebook.logEvent(FACEBOOK_PIXEL_EVENTS[event], undefined, {
          fb_content_id: properties.product_id,
          fb_content_type: "product",
          fb_currency: CURRENCY,
        });
      // The second argument is the amount; it is `undefined` for a product without a price.
      case ANALYTICS_EVENTS.PRODUCT_ADDED:
        return facebook.logEvent(FACEBOOK_PIXEL_EVENTS[event], properties.price, {
          fb_content_id: properties.product_id,
          fb_content_name: properties.name,
          fb_content_type: "product",
          fb_currency: CURRENCY,
        });
      case ANALYTICS_EVENTS.CHECKOUT_STARTED:
        return facebook.logEvent(FACEBOOK_PIXEL_EVENTS[event], properties.total);
      case ANALYTICS_EVENTS.PAYMENT_INFO_ENTERED:
        return facebook.logEvent(FACEBOOK_PIXEL_EVENTS[event]);
      case ANALYTICS_EVENTS.ORDER_COMPLETED:
        return facebook.logPurchase(properties.total, CURRENCY);
    }
  },
};
