import type { Market } from "./createWorld";

/** A purchase at a till for which nobody has shown a member card. */
export type Receipt = {
  restaurantId: string;
  receiptNumber: string;
  /** Cents. */
  total: number;
  /** Somebody has got the points for it. */
  isClaimed?: true;
};

export function createReceipts(market: Market): Receipt[] {
  const restaurantId = market === "au" ? "274" : "334";
  return [
    { restaurantId, receiptNumber: "1000001", total: 12_50 },
    { restaurantId, receiptNumber: "1000002", total: 48_90 },
    { restaurantId, receiptNumber: "1000003", total: 23_00, isClaimed: true },
  ];
}
