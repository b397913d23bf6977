import type { Instance } from "mobx-state-tree";
import { bundleDetection } from "./bundleDetection";
import { contextForwarders } from "./contextForwarders";
import { offeredPayments } from "./offeredPayments";
import { orderInput } from "./orderInput";
import { PricedCart } from "./PricedCart";
import { paymentInput } from "./paymentInput";
import { permissions } from "./permissions";
import { pointsPayment } from "./pointsPayment";
import { readyTime } from "./readyTime";
import { summary } from "./summary";

/** All that can be read of the cart. */
export const CartViews = PricedCart.views(contextForwarders)
  .views(summary)
  .views(bundleDetection)
  .views(readyTime)
  .views(pointsPayment)
  .views(offeredPayments)
  .views(permissions)
  .views(orderInput)
  .views(paymentInput);

export interface CartViews extends Instance<typeof CartViews> {}
