export const ORDER_TYPES = {
  DELIVERY: "DELIVERY",
  DINE_IN: "DINE_IN",
  DRIVE_THROUGH: "DRIVE_THROUGH",
  PICK_UP: "PICK_UP",
  WEB_ORDERING: "WEB_ORDERING",
  CATERING: "CATERING",
  CATERING_DELIVERY: "CATERING_DELIVERY",
} as const;

export type OrderType = keyof typeof ORDER_TYPES;

type OrderTypeLabels = Readonly<Partial<Record<OrderType, string>>>;

export const ORDER_TYPES_LABELS: OrderTypeLabels = {
  DELIVERY: "Delivery",
  DINE_IN: "Dine in",
  PICK_UP: "Pick up",
  WEB_ORDERING: "Web ordering",
  CATERING: "Catering",
  CATERING_DELIVERY: "Catering delivery",
};

export const ORDER_TYPES_LABELS_DISPLAY_ALIAS: OrderTypeLabels = {
  ...ORDER_TYPES_LABELS,
  CATERING: "Pick up",
  CATERING_DELIVERY: "Delivery",
};

/** Who sets up the order: the guest's free choice, one restaurant's page, or a group at a table. */
export const CONTEXT_TYPES = {
  GENERAL: "GENERAL",
  PRESET: "PRESET",
  GROUP: "GROUP",
} as const;

export type ContextType = keyof typeof CONTEXT_TYPES;

export const SCHEDULE_TYPES = {
  ASAP: "ASAP",
  SCHEDULED: "SCHEDULED",
} as const;

export type ScheduleType = keyof typeof SCHEDULE_TYPES;

export const ORDER_TIMES = {
  ASAP: "ASAP",
} as const;

/** Where the order being placed stands. */
export const ORDER_STATUS = {
  NEW: "NEW",
  PROCESSING: "PROCESSING",
  /** No answer came: the order may still have been placed. */
  NETWORK_ERROR: "NETWORK_ERROR",
  PAYMENT_ACTION_REQUIRED: "PAYMENT_ACTION_REQUIRED",
  PAYMENT_CHALLENGED: "PAYMENT_CHALLENGED",
  SUBMITTED: "SUBMITTED",
  PAYMENT_ERROR: "PAYMENT_ERROR",
  FATAL_ERROR: "FATAL_ERROR",
  RECAPTCHA_V3_FAILED: "RECAPTCHA_V3_FAILED",
} as const;

export type OrderStatus = keyof typeof ORDER_STATUS;

/**
 * The stages of an order's life, each with the status that it reads as: put together, sent, perhaps confirmed at a bank
 * or wallet and sent again, placed, and confirmed.
 */
export const ORDER_STAGES = {
  ...ORDER_STATUS,
  /** The guest has taken the payment step, and the order is on its way again. */
  PAYMENT_ANSWERED: ORDER_STATUS.PAYMENT_CHALLENGED,
  /** The guest looks at the confirmation. The next order begins once they close it. */
  CONFIRMED: ORDER_STATUS.NEW,
  /** They have left the app with the confirmation in front. It still stands there, but keeps nothing waiting. */
  READ: ORDER_STATUS.NEW,
} as const;

export type OrderStage = keyof typeof ORDER_STAGES;

/** What the API asks for before it accepts an order; the first two are handled alike. */
export const ORDER_ACTION_TYPES = {
  THREE_DS2_CHALLENGE: "threeDS2Challenge",
  THREE_DS2: "threeDS2",
  RECAPTCHA_CHALLENGE: "recaptchaChallenge",
} as const;

/** Where an order already placed stands, in the API's and the tracking websocket's words. */
export const ORDER_UPDATE_STATUS = {
  CREATED: "CREATED",
  UNASSIGNED: "UNASSIGNED",
  ACCEPTED: "ACCEPTED",
  ENROUTE_TO_PICKUP: "ENROUTE_TO_PICKUP",
  ARRIVED_AT_STORE: "ARRIVED_AT_STORE",
  PICKED_UP: "PICKED_UP",
  ENROUTE_TO_DROPOFF: "ENROUTE_TO_DROPOFF",
  ARRIVED_AT_CONSUMER: "ARRIVED_AT_CONSUMER",
  DROPPED_OFF: "DROPPED_OFF",
  RECEIVED: "RECEIVED",
  PROCESSED: "PROCESSED",
  SERVED_BY_KITCHEN: "SERVED_BY_KITCHEN",
  ORDER_SUBMITTED: "ORDER_SUBMITTED",
  UNKNOWN: "UNKNOWN",
} as const;

export const WEBSOCKET_DATA_TYPE = {
  ORDER_STATUS_UPDATE: "ORDER_STATUS_UPDATE",
} as const;

export const ERROR_CODES = {
  PLACEHOLDER: "PLACEHOLDER",
} as const;

/** For a failure that comes without a reason. */
export const ORDER_FAILED_MESSAGE =
  "Unfortunately we couldn't complete your order today. Please contact us for help.";
