import { PRODUCT_EXISTS_IN_CART_KEY } from "@/constants";
import { priceFormatter } from "@/formatters";
import type { OrderItem } from "../lines/OrderItem";
import { optionsOf } from "../lines/OrderOption";
import { getOwnOrderItems, type SubCarts } from "../lines/SubCart";

// Some offers give no product but an extra: avocado for a dollar on any burger of the order.

type Cart = { readonly orderItems: readonly OrderItem[]; readonly subCarts: SubCarts };

/** A row of the pickers on an offer's screen. */
export type ChoiceLabel = {
  label: string;
  value: string;
  image?: string;
  disabled?: boolean;
  /** Shown beside the label. */
  text?: string;
};

/** The lines that hold an extra of the offer, which is named by the PLUs of its extras. */
export function getOrderItemsWithSomeOfferExtrasInCart(plus: readonly string[], cart: Cart): OrderItem[] {
  return cart.orderItems.filter((orderItem) => getOfferExtras(orderItem, plus).held.length > 0);
}

/** The extras that a line can still take, at `discountAmount` dollars each. */
export function getExtrasNotInCartForOfferAndOrderItem(
  plus: readonly string[],
  cart: Cart,
  orderItemId: string | undefined,
  discountAmount: number,
): ChoiceLabel[] {
  const orderItem = cart.orderItems.find(({ id }) => id === orderItemId);
  if (!orderItem) return [];
  const text = `+ ${priceFormatter(discountAmount * 100)}`;
  return getOfferExtras(orderItem, plus)
    .open.map(({ isAvailable, name, plu }) => ({ label: name, value: plu, text, disabled: !isAvailable }))
    .sort((a, b) => (a.label < b.label ? -1 : Number(a.label > b.label)));
}

/** The lines that can still take an extra. What a group's guests ordered isn't the host's to change. */
export function getProductsForExtraOffer(plus: readonly string[], cart: Cart): ChoiceLabel[] {
  const labels = getOwnOrderItems(cart.subCarts).flatMap((orderItem) => {
    const { id, product } = orderItem;
    const { held, open } = getOfferExtras(orderItem, plus);
    if (!product || open.length === 0) return [];
    const label = held.length > 0 ? `Add another extra to ${product.name}` : product.name;
    return { label, value: id, image: product.image };
  });
  if (getOrderItemsWithSomeOfferExtrasInCart(plus, cart).length === 0) return labels;
  return [
    { label: "Apply offer to cheapest extra already in order", value: PRODUCT_EXISTS_IN_CART_KEY },
    ...labels,
  ];
}

/**
 * The extras of the offer that go with a line's product, by whether the line holds them. None is open on a line that has
 * as many extras as its product takes: with one more, the next menu would take the whole dish out of the order.
 */
function getOfferExtras({ choices, product }: OrderItem, plus: readonly string[]) {
  const extras = product?.extraChoice;
  const heldPlus = optionsOf(choices.get(extras?.name ?? "")).map(({ plu }) => plu);
  const offered = extras?.options.filter(({ plu }) => plus.includes(plu)) ?? [];
  const hasRoom = !!extras && heldPlus.length < extras.maximumOptionLimit;
  return {
    held: offered.filter(({ plu }) => heldPlus.includes(plu)),
    open: hasRoom ? offered.filter(({ plu }) => !heldPlus.includes(plu)) : [],
  };
}
