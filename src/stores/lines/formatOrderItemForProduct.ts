/*
 * Turns order lines into flat objects for analytics, with names and figures in place of the
 * stores' models. One line can be described by itself, and a whole cart passes each of its lines
 * through the same function along with the sub-cart it lies in. A source is stated only if there
 * is a group and the sub-cart isn't the default one.
 */
import type { OrderType } from "@/constants";
import type { OrderItem } from "./OrderItem";
import { type OrderOption, optionsOf } from "./OrderOption";
import { DEFAULT_SUB_CART_ID, getAllAsList, type SubCart, type SubCarts } from "./SubCart";

type OrderDetails = {
  orderType?: OrderType;
  /** The group order, while the device takes part in one. */
  group?: { readonly id: string } | null;
};

type LineDetails = OrderDetails & { subCart?: Pick<SubCart, "id"> };

export type AnalyticsProduct = ReturnType<typeof formatOrderItemForProduct>;

/** How every analytics event describes an order line. */
export function formatOrderItemForProduct(
  { drinks, isRecommendedItem, product, quantity, sides, totals }: OrderItem,
  { group, orderType, subCart }: LineDetails = {},
) {
  // A line that comes without its sub-cart counts as no guest's, so its sources stay empty even
  // within a group.
  const isGuests = !!subCart && subCart.id !== DEFAULT_SUB_CART_ID;
  return {
    product_id: product?.plu ?? "",
    name: product?.name ?? "",
    /** Dollars for the whole line. */
    price: totals.dollarValue,
    quantity,
    category: product?.productCategory?.name,
    isRecommendedItem,
    drinkChoices: namesOf(drinks),
    sideChoices: namesOf(sides),
    orderType,
    sources:
      group && isGuests
        ? [{ type: "group-order-invitee", id: `${group.id}/${subCart.id}`, label: "Group invitee cart" }]
        : [],
  };
}

/** Every line of the cart. */
export function formatSubCartsForProducts(
  subCarts: SubCarts,
  details: OrderDetails = {},
): AnalyticsProduct[] {
  // A sub-cart without lines adds nothing to the flat list.
  return getAllAsList(subCarts).flatMap((subCart) =>
    subCart.orderItems.map((orderItem) => formatOrderItemForProduct(orderItem, { ...details, subCart })),
  );
}

function namesOf(picks: readonly OrderOption[]): string[] {
  return optionsOf(picks).map(({ name }) => name);
}
