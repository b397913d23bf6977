import { ANALYTICS_EVENTS } from "@/constants";
import { facebook } from "@/platform/analytics";
import { getConfig } from "../config";
import type { Destination } from "./Destination";

export const facebookDestination: Destination = {
  name: "facebook",

  track(...[event, properties]) {
    const { CURRENCY } = getConfig();
    switch (event) {
      case ANALYTICS_EVENTS.PRODUCT_VIEWED:
        return facebook.logEvent("fb_mobile_content_view", undefined, {
          fb_content_id: properties.product_id,
          fb_content_type: "product",
          fb_currency: CURRENCY,
        });
      case ANALYTICS_EVENTS.PRODUCT_ADDED:
        return facebook.logEvent("fb_mobile_add_to_cart", properties.price, {
          fb_content_id: properties.product_id,
          fb_content_name: properties.name,
          fb_content_type: "product",
          fb_currency: CURRENCY,
        });
      case ANALYTICS_EVENTS.CHECKOUT_STARTED:
        return facebook.logEvent("fb_mobile_initiated_checkout", properties.total);
      case ANALYTICS_EVENTS.PAYMENT_INFO_ENTERED:
        return facebook.logEvent("fb_mobile_add_payment_info");
      case ANALYTICS_EVENTS.ORDER_COMPLETED:
        return facebook.logPurchase(properties.total, CURRENCY);
    }
  },
};
