import type { ValueOf } from "./ValueOf";

/** The host's answer to who chooses the food. */
export const GROUP_ORDER_TYPES = {
  NONE: "none-selected",
  EVERYONE_CHOOSES: "everyone-chooses",
  /** The host picks for all through the meal quiz; no group is created. */
  YOU_CHOOSE: "you-choose",
} as const;

export const GROUP_ORDER_STATUS = {
  RECEIVING: "receiving",
  ORDER_PLACED: "order-placed",
} as const;

export type GroupOrderStatus = ValueOf<typeof GROUP_ORDER_STATUS>;

/** Milliseconds between two looks at the guests' carts. */
export const GROUP_CARTS_POLLING_INTERVAL = 15_000;

export const GROUP_ORDER_ID_LENGTH = 12;

export const GROUP_DOES_NOT_EXIST_MESSAGE = "Group does not exist on the database.";

export const GROUP_ORDER_PLACED_MESSAGE = "This group order has already been submitted.";
