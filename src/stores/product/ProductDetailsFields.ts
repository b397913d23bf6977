import { getRoot, type Instance, types } from "mobx-state-tree";
import { OrderItem } from "../lines/OrderItem";
import type { Product } from "../menu/Product";
import type { RootStore } from "../RootStore";

/** The item that the guest is customising, and what its sheet has to know. */
export const ProductDetailsFields = types
  .model("ProductDetailsState", {
    /** Some details didn't load since the last reset. */
    error: false,
    loading: false,
    /** The sheet is closed or about to. */
    isResetting: false,
    /** It has the id of a cart line while that line is edited. */
    orderItem: types.maybe(OrderItem),
    /** Counts from 0. */
    buildYourOwnChoiceStep: 0,
  })
  .views((self) => ({
    get product(): Product | undefined {
      return self.orderItem?.product;
    },
    /** Of the cart line that is edited. */
    get id(): string | null {
      const { CartStore } = getRoot<RootStore>(self);
      return CartStore.orderItems.find(({ id }) => id === self.orderItem?.id)?.id ?? null;
    },
  }))
  .views((self) => ({
    get isEditingCartItem(): boolean {
      return self.id !== null;
    },
    /** The product's id on the shown menu, where that has become another one and sells it too. */
    get counterpartId(): string | undefined {
      const { menu } = getRoot<RootStore>(self).MenuStore;
      if (!menu || !self.product) return undefined;
      const id = `${menu.id}-${self.product.plu}`;
      return id !== self.product.id && menu.hasProduct(id) ? id : undefined;
    },
  }));

export interface ProductDetailsFields extends Instance<typeof ProductDetailsFields> {}
