import type { Menu } from "../menu/createMenu";
import type { Schema } from "../schemaTypes";
import { type OrderLine, pluOf, subtotalOf } from "./orderLines";

export type GiftCampaign = {
  name: string;
  orderTypes: Schema<"OrderType">[];
  /** Either so many cents spent or so many of one product. */
  asks: { cents: number } | { plu: string; quantity: number };
  messaging: { qualifyingMessage: string; qualifiedMessage: string; cta: string };
  gifts: string[];
};

/** Stands among the gifts for a delivery that costs nothing. */
export const freeDelivery = "__FREE_DELIVERY__";

export const giftCampaigns: GiftCampaign[] = [
  {
    name: "spend-40",
    orderTypes: ["PICK_UP"],
    asks: { cents: 40_00 },
    messaging: {
      qualifyingMessage: "Spend $40 to get a free treat!",
      qualifiedMessage: "You've earned a free treat!",
      cta: "Free treat with orders over $40",
    },
    gifts: ["1000901", "1000709", "1000904"],
  },
  {
    name: "delivery-spend-50",
    orderTypes: ["DELIVERY"],
    asks: { cents: 50_00 },
    messaging: {
      qualifyingMessage: "Spend $50 to get a treat or free delivery!",
      qualifiedMessage: "A treat or free delivery: it's yours!",
      cta: "Free treat or delivery with orders over $50",
    },
    gifts: ["1000901", freeDelivery],
  },
  {
    name: "two-burgers",
    orderTypes: ["DINE_IN"],
    asks: { plu: "1000401", quantity: 2 },
    messaging: {
      qualifyingMessage: "Two Classic Burgers, and the chips are on us!",
      qualifiedMessage: "The chips are on us!",
      cta: "Free chips with two Classic Burgers",
    },
    gifts: ["1000701"],
  },
];

export function findGiftCampaign(orderType: Schema<"OrderType">): GiftCampaign | undefined {
  return giftCampaigns.find(({ orderTypes }) => orderTypes.includes(orderType));
}

/** How far an order is from its gift; undefined when no campaign runs for its type. */
export function reportGift(
  orderType: Schema<"OrderType">,
  lines: OrderLine[],
): Schema<"SurpriseAndDelight"> | undefined {
  const campaign = findGiftCampaign(orderType);
  if (!campaign) return undefined;
  const { asks } = campaign;
  const isEligible =
    "cents" in asks ? subtotalOf(lines) >= asks.cents : countOf(asks.plu, lines) >= asks.quantity;
  return {
    isEligible,
    campaignId: campaign.name,
    criteriaType: "cents" in asks ? "minimumSpend" : "pluQuantity",
    minSpend: "cents" in asks ? asks.cents : undefined,
    showBeforeQualifiedMessage: true,
    eligibleGiftPlus: isEligible ? campaign.gifts : [],
    messaging: campaign.messaging,
  };
}

/** The free product as a line of its order; none for a gift that isn't on the menu, such as a free delivery. */
export function giftLine(menu: Menu, plu: string | null | undefined): OrderLine[] {
  const product = menu.products.get(`${menu.id}-${plu}`);
  return product
    ? [{ product: { ...product, prices: { cents: 0, points: 0 } }, quantity: 1, options: [] }]
    : [];
}

function countOf(plu: string, lines: OrderLine[]): number {
  return lines
    .filter(({ product }) => pluOf(product.id) === plu)
    .reduce((sum, { quantity }) => sum + quantity, 0);
}
