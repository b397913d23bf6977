import { type Instance, type SnapshotIn, types } from "mobx-state-tree";
import { v4 as uuid } from "uuid";
import { OrderItem } from "./OrderItem";

/** The device user's own. */
export const DEFAULT_SUB_CART_ID = "DEFAULT_SUB_CART_ID";

export const DEFAULT_SUB_CART = { id: DEFAULT_SUB_CART_ID, name: "You", orderItems: [] };

/** One person's part of the cart. */
export const SubCart = types.model("SubCart", {
  /** A guest's is the id of their cart in the group order. */
  id: types.optional(types.identifier, () => uuid()),
  name: types.maybeNull(types.string),
  orderItems: types.array(OrderItem),
});

export interface SubCart extends Instance<typeof SubCart> {}

export interface SubCartSnapshot extends SnapshotIn<typeof SubCart> {}

/** By their ids, in the order in which they were put. */
export const SubCarts = types.map(SubCart);

export interface SubCarts extends Instance<typeof SubCarts> {}

type NamedSubCart = Pick<SubCart, "id" | "name">;

export function getIds(subCarts: SubCarts): string[] {
  return getAllAsList(subCarts).map(({ id }) => id);
}

export function getAllAsList(subCarts: SubCarts): SubCart[] {
  return [...subCarts.values()];
}

export function getOrderItems(subCarts: SubCarts): OrderItem[] {
  return getAllAsList(subCarts).flatMap(({ orderItems }) => [...orderItems]);
}

/** Those that the device user ordered, without a group's guests. */
export function getOwnOrderItems(subCarts: SubCarts): readonly OrderItem[] {
  return subCarts.get(DEFAULT_SUB_CART_ID)?.orderItems ?? [];
}

/** Those that hold any line. */
export function getFilledAsList(subCarts: SubCarts): SubCart[] {
  return getAllAsList(subCarts).filter(({ orderItems }) => orderItems.length > 0);
}

export function sortByName(a: NamedSubCart, b: NamedSubCart): number {
  return (a.name ?? "").localeCompare(b.name ?? "");
}

/** Puts the device user's own before the others, which keep their order. */
export function sortByDefaultFirst(a: NamedSubCart, b: NamedSubCart): number {
  if (a.id === DEFAULT_SUB_CART_ID) return -1;
  return b.id === DEFAULT_SUB_CART_ID ? 1 : 0;
}
