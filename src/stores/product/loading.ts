import { getEnv, getRoot, toGenerator } from "mobx-state-tree";
import type { StoreEnvironment } from "../environment";
import type { Product } from "../menu/Product";
import type { RootStore } from "../RootStore";
import { loadFlow } from "../storeFlow";
import type { ProductDetailsFields } from "./ProductDetailsFields";

type Request = { productId: string } | { productIds: readonly string[] };

/** Brings what the menu doesn't tell yet about the product and its other sizes. */
export const loading = (self: ProductDetailsFields) => {
  /** Tells whether everything came. */
  async function load(request: Request): Promise<boolean> {
    const { menu } = getRoot<RootStore>(self).MenuStore;
    try {
      if (!menu) throw new Error("There is no menu to load from");
      await menu.loadProducts("productId" in request ? [request.productId] : request.productIds);
      return true;
    } catch (error) {
      const { orderType, restaurantId } = menu ?? {};
      const details = { error, orderType, ...request, restaurantId };
      getEnv<StoreEnvironment>(self).logger.error("Failed to get detailed product data", details);
      return false;
    }
  }

  function* request(products: Request): Generator<Promise<boolean>, boolean, boolean> {
    self.loading = true;
    const isLoaded = yield* toGenerator(load(products));
    if (!isLoaded) self.error = true;
    return isLoaded;
  }

  const getLoaded = (id: string): Product | undefined =>
    getRoot<RootStore>(self).MenuStore.getLoadedProduct(id);

  /** Not if a pick would be lost unseen: saving refuses such an item, and says why. */
  function moveToCounterpart(): void {
    const { counterpartId, orderItem } = self;
    const counterpart = counterpartId ? getLoaded(counterpartId) : undefined;
    if (counterpart?.isDetailedProduct && orderItem?.picksLostOn(counterpart).length === 0)
      orderItem.migrateToProduct(counterpart);
  }

  return {
    /** From the shown menu, to which it moves an item of another. Never rejects: `error` tells that something is missing. */
    loadDetailedProduct: loadFlow(self, function* () {
      const productId = self.counterpartId ?? self.product?.id;
      if (!productId) return;
      const isDetailed = (id: string) => !!getLoaded(id)?.isDetailedProduct;
      try {
        if (isDetailed(productId) || (yield* request({ productId }))) {
          const productIds = getLoaded(productId)?.otherSizeIds.filter((id) => !isDetailed(id)) ?? [];
          if (productIds.length > 0) yield* request({ productIds });
        }
        moveToCounterpart();
      } finally {
        self.loading = false;
      }
    }),
  };
};
