/*
 * Translates the app's events into Google Analytics' own event names and item fields. `track`
 * picks the name and the parameters, `toItem` reshapes each product, and both pass through
 * `withoutMissing`, so that absent values leave no key behind. Events without a case go out under
 * a name made from their text, with their properties as they are. Screens, the user's id and the
 * reset go straight to the service.
 */
import { ANALYTICS_EVENTS, GA_PROMOTION_SLUGS } from "@/constants";
import { googleAnalytics } from "@/platform/analytics";
import { getConfig } from "../config";
import type { Destination, ProductRecord } from "./Destination";
import { toEventName } from "./toEventName";

export const googleAnalyticsDestination: Destination = {
  name: "google-analytics",

  track(...[event, properties]) {
    const currency = getConfig().CURRENCY;
    switch (event) {
      case ANALYTICS_EVENTS.PRODUCT_LIST_VIEWED:
        return log("view_item_list", {
          item_list_name: properties.category,
          items: properties.products.map(toItem),
        });
      case ANALYTICS_EVENTS.PRODUCT_CLICKED:
        return log("select_item", { items: [toItem(properties)] });
      // The fallbacks keep both keys in the event, since a missing one would be dropped. A product
      // without a price sends a value of 0, while its item has no price.
      case ANALYTICS_EVENTS.PRODUCT_VIEWED:
        return log("view_item", {
          currency: currency ?? "AUD",
          value: properties.price ?? 0,
          items: [toItem(properties)],
        });
      case ANALYTICS_EVENTS.RECOMMENDED_CART_REQUEST_VIEW:
        return log("view_promotion", {
          promotion_name: GA_PROMOTION_SLUGS.RECOMMENDATIONS_ENGINE,
          items: properties.products.map(toItem),
        });
      // These two are no standard shop events: the product's fields lie flat beside `cartId`, not
      // in an `items` list.
      case ANALYTICS_EVENTS.RECOMMENDED_CART_ADJUSTED_ADDED:
      case ANALYTICS_EVENTS.RECOMMENDED_CART_ADJUSTED_REMOVED:
        return log(toEventName(event), { cartId: properties.cartId, ...toItem(properties.product) });
      case ANALYTICS_EVENTS.PRODUCT_ADDED:
        return log("add_to_cart", { currency, value: properties.price, items: [toItem(properties)] });
      case ANALYTICS_EVENTS.PRODUCT_REMOVED:
        return log("remove_from_cart", { currency, value: properties.price, items: [toItem(properties)] });
      case ANALYTICS_EVENTS.CART_VIEWED:
        return log("view_cart", {
          currency,
          value: properties.total,
          items: properties.products.map(toItem),
        });
      case ANALYTICS_EVENTS.CHECKOUT_STARTED:
        return log("begin_checkout", {
          coupon: properties.coupon,
          currency,
          value: properties.total,
          items: properties.products.map(toItem),
        });
      case ANALYTICS_EVENTS.PAYMENT_INFO_ENTERED:
        return log("add_payment_info", {
          currency,
          value: properties.total,
          payment_type: properties.paymentType,
          items: properties.products.map(toItem),
        });
      // The id falls back with `||`, not `??`, so an empty order reference gives way to the cart's
      // id as well: "" with "cart-1" sends "cart-1".
      case ANALYTICS_EVENTS.ORDER_COMPLETED:
        return log("purchase", {
          coupon: properties.coupon,
          currency,
          value: properties.total,
          shipping: properties.shipping,
          transaction_id: properties.orderReference || properties.cartId,
          items: properties.products.map(toItem),
        });
      case ANALYTICS_EVENTS.USER_SIGNED_IN:
        // Who signed in is not for this service.
        return googleAnalytics.logEvent(toEventName(event));
      // A new event lands here until it gets a case, and nothing is filtered or renamed in its
      // properties.
      default:
        return googleAnalytics.logEvent(toEventName(event), properties);
    }
  },

  page: ({ url }) => googleAnalytics.logScreenView({ screen_name: url }),
  // The traits that come with the id are not passed on.
  identify: (userId) => googleAnalytics.setUserId(userId),
  reset: () => googleAnalytics.resetAnalyticsData(),
};

/**
 * Clears the top level only; the items in a list have been cleared one by one in `toItem`.
 */
function log(name: string, parameters: Record<string, unknown>) {
  return googleAnalytics.logEvent(name, withoutMissing(parameters));
}

function toItem(product: ProductRecord) {
  // Only the first source counts. Type "group-order-invitee" and id "group-1/cart-2" give the list
  // id "group-order-invitee/group-1/cart-2"; without a source both list fields are left out.
  const source = product.sources?.[0];
  return withoutMissing({
    item_id: product.product_id,
    item_name: product.name,
    price: product.price,
    quantity: product.quantity,
    item_category: product.category,
    item_category2: product.analyticsCategory,
    item_category5: product.orderType,
    item_list_id: source && `${source.type}/${source.id}`,
    item_list_name: source?.label,
  });
}

/**
 * Drops `undefined` alone: 0, an empty string and null stay, which the value of 0 for a product
 * without a price relies on.
 */
function withoutMissing(record: Record<string, unknown>) {
  return Object.fromEntries(Object.entries(record).filter(([, value]) => value !== undefined));
}
