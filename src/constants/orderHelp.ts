/*
 * Holds the vocabulary of the order-help flow: what can be wrong, which steps the guest passes
 * through and how the matter can be settled. The chosen issue selects a list of steps, and
 * `SUPPORT_TICKET_FLOW` takes that list's place while the guest writes to the support desk. Each
 * list begins with `SELECT_ISSUE` and ends with `CONFIRMATION`. An issue is identified by its
 * label, so rewording a label also changes what the API receives.
 */
import type { ValueOf } from "./ValueOf";

/** What can be wrong with an order. The API takes the label itself. */
export const ORDER_ISSUE_TYPES = {
  NEVER_ARRIVED: "My order never arrived",
  WRONG_OR_MISSING_ITEM: "Wrong or missing items",
  QUALITY: "Food damage or quality issue",
  DIETARY_REQUIREMENTS_NOT_MET: "Dietary requirements were not met",
  OTHER: "Other",
} as const;

export type OrderIssueType = ValueOf<typeof ORDER_ISSUE_TYPES>;

/** What can be wrong with one item; sent as it reads, too. */
export const ORDER_ITEM_ISSUES = {
  DELIVERY: {
    WRONG_ITEM: "Item was incorrect",
    MISSING_ITEM: "Item was missing",
  },
  QUALITY: {
    TEMPERATURE: "Temperature",
    PRESENTATION: "Presentation",
    PORTION_SIZE: "Portion Size",
  },
} as const;

/**
 * Joins both groups into one union; the type alone doesn't tell whether an issue came from
 * `DELIVERY` or `QUALITY`.
 */
export type OrderItemIssue =
  ValueOf<typeof ORDER_ITEM_ISSUES.DELIVERY> | ValueOf<typeof ORDER_ITEM_ISSUES.QUALITY>;

/**
 * Each key equals its value, so `OrderHelpFlowStep`, made from the keys, describes the values too.
 * A new step also needs a screen in `NAVIGATION_SCREEN_BY_FLOW_STEP`, which doesn't compile
 * without one.
 */
export const ORDER_HELP_FLOW_STEPS = {
  SELECT_ISSUE: "SELECT_ISSUE",
  SELECT_ORDER: "SELECT_ORDER",
  SELECT_ORDER_ITEM: "SELECT_ORDER_ITEM",
  SELECT_ORDER_ITEM_ISSUE: "SELECT_ORDER_ITEM_ISSUE",
  ADD_NOTES: "ADD_NOTES",
  SELECT_REFUND_TYPE: "SELECT_REFUND_TYPE",
  CONFIRMATION: "CONFIRMATION",
} as const;

export type OrderHelpFlowStep = keyof typeof ORDER_HELP_FLOW_STEPS;

/**
 * The order within a list is the order of the flow. Wrong items and quality take all seven steps;
 * unmet dietary requirements skip the question about the item's issue, which leaves six; an order
 * that never arrived and "Other" skip the items as well, which leaves five. The type demands a
 * list for every issue, but it checks neither the order of the steps nor a step that is missing or
 * repeated.
 */
export const ORDER_HELP_FLOW_STEPS_BY_ISSUE_TYPE: Readonly<
  Record<OrderIssueType, readonly OrderHelpFlowStep[]>
> = {
  [ORDER_ISSUE_TYPES.NEVER_ARRIVED]: [
    "SELECT_ISSUE",
    "SELECT_ORDER",
    "ADD_NOTES",
    "SELECT_REFUND_TYPE",
    "CONFIRMATION",
  ],
  [ORDER_ISSUE_TYPES.WRONG_OR_MISSING_ITEM]: [
    "SELECT_ISSUE",
    "SELECT_ORDER",
    "SELECT_ORDER_ITEM",
    "SELECT_ORDER_ITEM_ISSUE",
    "ADD_NOTES",
    "SELECT_REFUND_TYPE",
    "CONFIRMATION",
  ],
  [ORDER_ISSUE_TYPES.QUALITY]: [
    "SELECT_ISSUE",
    "SELECT_ORDER",
    "SELECT_ORDER_ITEM",
    "SELECT_ORDER_ITEM_ISSUE",
    "ADD_NOTES",
    "SELECT_REFUND_TYPE",
    "CONFIRMATION",
  ],
  [ORDER_ISSUE_TYPES.DIETARY_REQUIREMENTS_NOT_MET]: [
    "SELECT_ISSUE",
    "SELECT_ORDER",
    "SELECT_ORDER_ITEM",
    "ADD_NOTES",
    "SELECT_REFUND_TYPE",
    "CONFIRMATION",
  ],
  [ORDER_ISSUE_TYPES.OTHER]: [
    "SELECT_ISSUE",
    "SELECT_ORDER",
    "ADD_NOTES",
    "SELECT_REFUND_TYPE",
    "CONFIRMATION",
  ],
};

/** The steps while the guest writes to the support desk, whatever the issue. */
export const SUPPORT_TICKET_FLOW: readonly OrderHelpFlowStep[] = [
  "SELECT_ISSUE",
  "SELECT_ORDER",
  "ADD_NOTES",
  "CONFIRMATION",
];

export const REFUND_TYPES = {
  /** As a gift card. */
  VOUCHER: "VOUCHER",
  /** To whatever paid the order. */
  REFUND: "REFUND",
  /** No money back: a message to the support desk. */
  SUPPORT_TICKET: "SUPPORT_TICKET",
} as const;

/**
 * Made from the keys, which must go on matching the values for a `REFUND_TYPES` value to fit.
 */
export type RefundType = keyof typeof REFUND_TYPES;

export const REFUND_REFUSAL_REASONS = {
  INVALID: "INVALID",
  REFUND_AMOUNT_TOO_HIGH: "REFUND_AMOUNT_TOO_HIGH",
  REFUND_NOT_AVAILABLE_AT_RESTAURANT: "REFUND_NOT_AVAILABLE_AT_RESTAURANT",
  REFUND_NOT_AVAILABLE_FOR_GUESTS: "REFUND_NOT_AVAILABLE_FOR_GUESTS",
  TOO_MANY_REFUNDS_REQUESTED: "TOO_MANY_REFUNDS_REQUESTED",
  ALREADY_REFUNDED: "ALREADY_REFUNDED",
  OUTSIDE_REFUND_TIME_RANGE: "OUTSIDE_REFUND_TIME_RANGE",
} as const;

export const REFUND_LOG_ENTRY_PK = "REFUND_LOG_ENTRY";

/**
 * Zendesk's own status words, in the lower case that its API uses.
 */
export const ZENDESK_TICKET_STATUS = {
  NEW: "new",
  OPEN: "open",
  PENDING: "pending",
  HOLD: "hold",
  SOLVED: "solved",
  CLOSED: "closed",
} as const;
