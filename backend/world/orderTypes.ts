/*
 * Sorts order types by two independent traits, being delivered and being for a party;
 * CATERING_DELIVERY has both and passes both tests.
 */
import type { Schema } from "./schemaTypes";

export type DeliveryType = "DELIVERY" | "CATERING_DELIVERY";

/** A courier brings it. */
export function isDelivery(orderType: Schema<"OrderType">): orderType is DeliveryType {
  return orderType === "DELIVERY" || orderType === "CATERING_DELIVERY";
}

/** For a party. */
export function isCatering(orderType: Schema<"OrderType">): boolean {
  return orderType === "CATERING" || orderType === "CATERING_DELIVERY";
}
