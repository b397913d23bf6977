import { shortenList } from "@/formatters";
import type { PastOrderItem } from "../history/PastOrder";

/** One unit of what was ordered. Units of the same item share its uuid. */
export type OrderUnit = PastOrderItem & {
  /** The options that belong to it, "Chips, Gravy x2". */
  choicesLabel: string;
};

/** Lists everything that can have its own refund: each unit of an item, followed by its refundable options. */
export function splitIntoUnits(orderItems: readonly PastOrderItem[]): OrderUnit[] {
  return orderItems
    .flatMap(repeat)
    .flatMap(splitRefundableChoices)
    .flatMap(repeat)
    .map((unit) => ({ ...unit, choicesLabel: describeChoices(unit) }));
}

function repeat(orderItem: PastOrderItem): PastOrderItem[] {
  return Array.from({ length: orderItem.quantity }, () => ({ ...orderItem, quantity: 1 }));
}

function splitRefundableChoices(orderItem: PastOrderItem): PastOrderItem[] {
  const choices = orderItem.choices ?? [];
  const refundable = choices.filter(({ isRefundable }) => isRefundable);
  return [
    { ...orderItem, choices: choices.filter(({ isRefundable }) => !isRefundable) },
    ...refundable.map(({ name, plu, price, quantity, uuid }) => ({
      uuid,
      name: name ?? "",
      price,
      productId: plu,
      productName: name ?? "",
      quantity,
      choices: null,
    })),
  ];
}

function describeChoices({ choices }: PastOrderItem): string {
  const named = (choices ?? []).filter(({ name }) => name);
  const names = named.map(({ name, quantity }) => (quantity > 1 ? `${name} x${quantity}` : name));
  return shortenList(names.join(", "));
}
