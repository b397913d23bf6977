import { isFreeDeliverySentinel, SURPRISE_AND_DELIGHT_FREE_DELIVERY_TILE } from "@/constants";
import type { OrderItem } from "../lines/OrderItem";
import type { Menu } from "../menu/Menu";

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
  /** What the order earned, if this is it. */
  gift?: "treat" | "freeDelivery";
};

type Order = { orderItems: readonly OrderItem[]; giftPlu: string | null | undefined; menu: Menu | undefined };

/** The gift stands last. */
export function toOrderedLines({ orderItems, giftPlu, menu }: Order): OrderedLine[] {
  const lines = orderItems.map(toOrderedLine);
  return giftPlu ? [...lines, toGiftLine(giftPlu, menu)] : lines;
}

function toOrderedLine(orderItem: OrderItem): OrderedLine {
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

function toGiftLine(plu: string, menu: Menu | undefined): OrderedLine {
  const line = { id: `gift-${plu}`, quantity: 1, cents: 0, options: [] };
  if (isFreeDeliverySentinel(plu)) {
    return { ...line, name: SURPRISE_AND_DELIGHT_FREE_DELIVERY_TILE.name, gift: "freeDelivery" };
  }
  const product = menu?.getProductById(`${menu.id}-${plu}`);
  return { ...line, name: product?.name ?? plu, kilojoules: product?.formattedKilojoules, gift: "treat" };
}
