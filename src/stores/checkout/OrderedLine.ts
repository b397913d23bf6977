import type { OrderItem } from "../lines/OrderItem";

/** A line as it read and what it cost when the order was placed. */
export type OrderedLine = {
  id: string;
  name: string;
  quantity: number;
  /** Of all units. */
  cents: number;
  kilojoules?: string;
  /** Their names. */
  options: readonly string[];
};

export function toOrderedLine(orderItem: OrderItem): OrderedLine {
  const { formattedKilojoules, id, options, product, quantity, totals } = orderItem;
  return {
    id,
    name: product?.name ?? "Unknown Item",
    quantity,
    cents: totals.cents,
    kilojoules: formattedKilojoules,
    options: options.map(({ name }) => name).filter(Boolean),
  };
}
