import { getEnv, getRoot, toGenerator } from "mobx-state-tree";
import type { StoreEnvironment } from "../environment";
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

  return {
    /** Never rejects: `error` tells that something is missing. */
    loadDetailedProduct: loadFlow(self, function* () {
      const { product } = self;
      if (!product) return;
      if (product.isDetailedProduct || (yield* request({ productId: product.id }))) {
        const productIds = product.otherSizeIds.filter(
          (_, index) => !product.otherSizes[index]?.isDetailedProduct,
        );
        if (productIds.length > 0) yield* request({ productIds });
      }
      self.loading = false;
    }),
  };
};
