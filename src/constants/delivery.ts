/**
 * Names who delivers, whether an address can be delivered to and how far an order has come. In the
 * provider and deliverability tables each key equals its value, so the types made from the keys
 * fit the values as well. The messages are not keyed by status throughout: UNKNOWN has its text
 * under CANNOT_FETCH_DELIVERY_ESTIMATE, so a status cannot index them directly.
 */
export const DELIVERY_PROVIDER = {
  /** The restaurant's own drivers. */
  CLIENT_MANAGED: "CLIENT_MANAGED",
  DOORDASH: "DOORDASH",
  UBER: "UBER",
} as const;

/**
 * Follows the keys of the table, so a provider added there widens this type by itself.
 */
export type DeliveryProvider = keyof typeof DELIVERY_PROVIDER;

export const DELIVERABILITY_STATUS = {
  COURIERS_UNAVAILABLE: "COURIERS_UNAVAILABLE",
  DELIVERABLE: "DELIVERABLE",
  OUTSIDE_DELIVERY_AREA: "OUTSIDE_DELIVERY_AREA",
  OUTSIDE_DELIVERY_HOURS: "OUTSIDE_DELIVERY_HOURS",
  UNKNOWN: "UNKNOWN",
  ADDRESS_MISSING_POSTCODE: "ADDRESS_MISSING_POSTCODE",
} as const;

/**
 * A status added to the table widens this type, and with it the keys that DELIVERY_PROBLEMS must
 * have, so the compiler then asks for its texts.
 */
export type DeliverabilityStatus = keyof typeof DELIVERABILITY_STATUS;

/** What the guest reads for each outcome but DELIVERABLE; the first is the text for UNKNOWN. */
export const DELIVERY_ERROR_MESSAGES = {
  CANNOT_FETCH_DELIVERY_ESTIMATE: "We've been unable to get a delivery estimate for your address",
  COURIERS_UNAVAILABLE: "Unfortunately there are no drivers available in your area at the moment.",
  OUTSIDE_DELIVERY_AREA:
    "We’re sorry, but your nearest Ardel’s can’t do deliveries at the moment. Want to see if you can dine in or takeaway instead?",
  OUTSIDE_DELIVERY_HOURS: "Unfortunately you're currently outside of delivery hours.",
  ADDRESS_MISSING_POSTCODE: "The delivery address selected is missing an associated postcode.",
} as const;

export const ESTIMATED_DELIVERY_TIME = {
  PICK_UP: "Thanks for your order, it’ll be ready soon.",
} as const;

/** How far a delivery has come; compared by number. */
export const DELIVERY_ORDER_STATES = {
  UNKNOWN: -1,
  AWAITING_ORDER_STATE: 0,
  PREPARING_ORDER: 1,
  PICKING_UP_ORDER: 2,
  DELIVERING_ORDER: 3,
  ORDER_ALMOST_DELIVERED: 4,
  ORDER_DELIVERED: 5,
} as const;
