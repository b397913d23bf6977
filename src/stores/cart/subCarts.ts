import { getSnapshot } from "mobx-state-tree";
import {
  DEFAULT_SUB_CART,
  DEFAULT_SUB_CART_ID,
  getIds,
  type SubCart,
  type SubCartSnapshot,
  type SubCarts,
} from "../lines/SubCart";
import type { CartViews } from "./CartViews";
import type { surpriseAndDelight } from "./surpriseAndDelight";
import type { synchronisation } from "./synchronisation";

type Self = CartViews & ReturnType<typeof surpriseAndDelight> & ReturnType<typeof synchronisation>;

/** How whole sub-carts come into the cart and leave it, and come back while the guest may still change their mind. */
export const subCarts = (self: Self) => {
  /** The gift that went with the whole order. */
  let removedGiftPlu: string | undefined;

  /** Not during a validation or while the order is placed: what was sent has to stay what the guest sees. */
  function move(ids: readonly string[], from: SubCarts, to: SubCarts): void {
    if (self.loading) return;
    for (const id of ids) {
      const moved = from.get(id);
      if (!moved) continue;
      // The guest may have filled theirs anew since it was removed.
      const orderItems = [...linesOf(self.removedSubCarts.get(id)), ...linesOf(self.subCarts.get(id))];
      to.put({ ...getSnapshot(moved), orderItems });
      from.delete(id);
    }
    if (!self.subCarts.has(DEFAULT_SUB_CART_ID)) self.subCarts.put(DEFAULT_SUB_CART);
  }

  function restore(ids: readonly string[]): void {
    move(ids, self.removedSubCarts, self.subCarts);
    self.syncWithMenu(self.orderMenu);
  }

  return {
    /** A group guest's, who may have ordered their breakfast long ago. */
    addSubCart(subCart: SubCartSnapshot & Pick<SubCart, "id">): void {
      self.knownSubcartIdMap.set(subCart.id, true);
      const { orderItems } = self.subCarts.put(subCart);
      // The guest's menu may be newer than this one, and an order would leave out what this one lacks.
      if (orderItems.some(({ isOnMenu }) => !isOnMenu)) self.syncWithMenu(self.orderMenu);
      self.dropOffSale();
    },
    /** A group guest's that can't be taken in. */
    passOverSubCart(id: string): void {
      self.knownSubcartIdMap.set(id, true);
    },
    removeSubCart(id: string): void {
      move([id], self.subCarts, self.removedSubCarts);
    },
    removeAllSubCarts(): void {
      move(getIds(self.subCarts), self.subCarts, self.removedSubCarts);
      removedGiftPlu = self.selectedGiftPlu;
      self.clearSurpriseAndDelightSelection();
    },
    undoRemoveSubCart(id: string): void {
      restore([id]);
    },
    undoRemoveAllSubCarts(): void {
      restore(getIds(self.removedSubCarts));
      if (removedGiftPlu) self.setSelectedGiftPlu(removedGiftPlu);
      removedGiftPlu = undefined;
    },
    /** From now on the guest can't have them back. */
    clearRemovedSubCarts(): void {
      self.removedSubCarts.clear();
      removedGiftPlu = undefined;
    },
  };
};

function linesOf(subCart: SubCart | undefined) {
  return subCart ? getSnapshot(subCart.orderItems) : [];
}
