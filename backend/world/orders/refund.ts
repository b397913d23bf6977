import type { World } from "../createWorld";
import type { Member } from "../members";
import { hasWholeDollarPoints, pointsToPay, roundPoints } from "../points";
import type { Schema } from "../schemaTypes";
import type { PlacedOrder } from "./PlacedOrder";

/** What the member got back for an order. */
export type Refund = {
  /** Date-time. */
  date: string;
  /** Cents, to the card or wallet that paid or on a new gift card. */
  money: number;
  points: number;
};

/** Cents that were paid for these units, or for all of the order. Undefined when it never had so many of them. */
export function worthOf(order: PlacedOrder, uuids?: readonly string[] | null): number | undefined {
  if (!uuids) return totalOf(order);
  const units = order.orderItems.flatMap(unitsOf);
  let worth = 0;
  for (const uuid of uuids) {
    const unit = units.find((other) => other.uuid === uuid && !other.isCounted);
    if (!unit) return undefined;
    unit.isCounted = true;
    worth += unit.cents;
  }
  return Math.min(worth, totalOf(order));
}

/** Gives the card or wallet its money back, and as points what it didn't pay. */
export function payBack(order: PlacedOrder, cents: number, member: Member, world: World, now: Date): Refund {
  const paidWithPoints = order.orderTotalSplitArray?.find(({ paymentType }) => paymentType === "LOYALTY");
  const money = Math.min(cents, totalOf(order) - (paidWithPoints?.orderTotal ?? 0));
  const points = pointsToPay(cents - money, hasWholeDollarPoints(world.flags));
  member.balances.points = roundPoints(member.balances.points + points);
  return { date: now.toISOString(), money, points };
}

function totalOf({ orderTotal }: PlacedOrder): number {
  return Math.round((orderTotal ?? 0) * 100);
}

type Unit = { uuid: string | null | undefined; cents: number; isCounted?: true };

/** Each unit of an item, and of its options that can be refunded by themselves. */
function unitsOf({ choices, price, quantity, uuid }: Schema<"PlacedOrderItem">): Unit[] {
  const options = (choices ?? []).filter(({ isRefundable }) => isRefundable);
  return [
    ...repeat({ uuid, price }, quantity),
    ...options.flatMap((option) => repeat(option, option.quantity * quantity)),
  ];
}

function repeat({ uuid, price }: Pick<Schema<"PlacedOrderChoice">, "uuid" | "price">, count: number): Unit[] {
  return Array.from({ length: count }, () => ({ uuid, cents: Math.round(price * 100) }));
}
