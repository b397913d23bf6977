/** How the order's settings show each order type, in the order in which they offer them. */
export const orderTypeChoices = [
  { key: "pick-up", label: "Pick up", icon: "pickupOrder" },
  { key: "delivery", label: "Delivery", icon: "deliveryOrder" },
  { key: "dine-in", label: "Dine in", icon: "dineInOrder" },
] as const;

/** Not a value of `ORDER_TYPES`: screens convert between the two. */
export type OrderTypeKey = (typeof orderTypeChoices)[number]["key"];
