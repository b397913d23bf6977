import { cast, flow, getEnv, getRoot, getSnapshot } from "mobx-state-tree";
import { ANALYTICS_EVENTS } from "@/constants";
import type { StoreEnvironment } from "../environment";
import { defaultChoices } from "../lines/defaultChoices";
import type { OrderItem } from "../lines/OrderItem";
import type { Product } from "../menu/Product";
import type { RootStore } from "../RootStore";
import { endFlows } from "../storeFlow";
import { fitToMenuInView } from "./fitToMenu";
import type { loading } from "./loading";
import type { ProductDetailsFields } from "./ProductDetailsFields";

type Self = ProductDetailsFields & ReturnType<typeof loading>;

type View = {
  product: Product;
  /** Where on the screen the guest found it. */
  analyticsCategory?: string;
};

/** How a customisation begins. */
export const opening = (self: Self) => {
  function report({ product, analyticsCategory }: View): void {
    getEnv<StoreEnvironment>(self).analytics.track(ANALYTICS_EVENTS.PRODUCT_VIEWED, {
      product_id: product.plu ?? "",
      name: product.name,
      category: product.productCategory?.name,
      price: product.prices.dollarValue,
      analyticsCategory,
    });
    getRoot<RootStore>(self).CartStore.setFunnelTimestamp("view_item");
  }

  return {
    /** Goes on with what the guest last made of the product, unless that is a line of the cart by now. */
    viewProduct: flow(function* ({ product, analyticsCategory }: View) {
      let shown = product;
      if (!product.isAvailable) {
        self.orderItem = cast({ product: product.id });
        const { orderItem } = self;
        yield self.loadDetailedProduct();
        // Meanwhile the guest may have opened another product.
        if (self.orderItem !== orderItem) return;
        shown = product.otherSizes.find((size) => size?.isAvailable && !size.isMealProduct) ?? product;
      }
      report({ product: shown, analyticsCategory });
      if (self.orderItem && self.product?.id === shown.id && !self.isEditingCartItem) {
        fitToMenuInView(self.orderItem);
        return;
      }
      self.orderItem = cast({ product: shown.id, choices: defaultChoices(shown) });
      self.loadDetailedProduct();
    }),

    /** The line itself stays as it is until the item is saved. */
    editOrderItem: flow(function* ({ orderItem }: { orderItem: OrderItem }) {
      self.orderItem = cast(getSnapshot(orderItem));
      // What still loads is for the item before, and a line with all details loads nothing.
      endFlows(self);
      if (!self.product?.isDetailedProduct) yield self.loadDetailedProduct();
      if (self.orderItem) fitToMenuInView(self.orderItem);
    }),
  };
};
