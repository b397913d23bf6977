/*
 * Gives each reason for not delivering a heading, a text and a link with its remedy. The table's
 * key type is the statuses without DELIVERABLE, so a lookup by refusal finds an entry, and a new
 * status does not compile until it has one. The body texts come from DELIVERY_ERROR_MESSAGES, and
 * this table is where UNKNOWN is tied to the message about the estimate.
 */
import { DELIVERY_ERROR_MESSAGES, type DeliverabilityStatus } from "./delivery";

type DeliveryProblem = {
  /** For test ids. */
  name: string;
  heading: string;
  body: string;
  linkText: string;
  /** What the link does. */
  remedy: "changeAddress" | "changeOrderType" | "retry";
};

/**
 * Spread into three of the five entries, so their link text and remedy change together. `as const`
 * keeps the remedy a literal; as a plain string it would not fit DeliveryProblem.
 */
const ANOTHER_ORDER_TYPE = { linkText: "Change order type", remedy: "changeOrderType" } as const;

/** Why nobody delivers to an address. */
export type DeliveryRefusal = Exclude<DeliverabilityStatus, "DELIVERABLE">;

/** What the guest reads then, and can do about it. */
export const DELIVERY_PROBLEMS: Record<DeliveryRefusal, DeliveryProblem> = {
  OUTSIDE_DELIVERY_AREA: {
    name: "outside-area",
    heading: "Address outside delivery area",
    body: DELIVERY_ERROR_MESSAGES.OUTSIDE_DELIVERY_AREA,
    ...ANOTHER_ORDER_TYPE,
  },
  OUTSIDE_DELIVERY_HOURS: {
    name: "outside-hours",
    heading: "Outside delivery hours",
    body: DELIVERY_ERROR_MESSAGES.OUTSIDE_DELIVERY_HOURS,
    ...ANOTHER_ORDER_TYPE,
  },
  COURIERS_UNAVAILABLE: {
    name: "couriers-unavailable",
    heading: "No drivers available",
    body: DELIVERY_ERROR_MESSAGES.COURIERS_UNAVAILABLE,
    ...ANOTHER_ORDER_TYPE,
  },
  ADDRESS_MISSING_POSTCODE: {
    name: "missing-postcode",
    heading: "Address missing postcode",
    body: DELIVERY_ERROR_MESSAGES.ADDRESS_MISSING_POSTCODE,
    linkText: "Please change address",
    remedy: "changeAddress",
  },
  UNKNOWN: {
    name: "unknown",
    heading: "Unable to get estimate",
    body: DELIVERY_ERROR_MESSAGES.CANNOT_FETCH_DELIVERY_ESTIMATE,
    linkText: "Try again",
    remedy: "retry",
  },
};
