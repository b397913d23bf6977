import type { Instance } from "mobx-state-tree";
import { CartFields } from "./CartFields";
import { checkout } from "./checkout";
import { contents } from "./contents";
import { contextForwarders } from "./contextForwarders";
import { lines } from "./lines";
import { offerAndSplit } from "./offerAndSplit";
import { orderDetails } from "./orderDetails";
import { orderInput } from "./orderInput";
import { paymentInput } from "./paymentInput";
import { permissions } from "./permissions";
import { pointsPayment } from "./pointsPayment";
import { purchaseFunnel } from "./purchaseFunnel";
import { readyTime } from "./readyTime";
import { splitPayment } from "./splitPayment";
import { subCarts } from "./subCarts";
import { summary } from "./summary";
import { surpriseAndDelight } from "./surpriseAndDelight";
import { synchronisation } from "./synchronisation";
import { subtotal, totals } from "./totals";
import { validation } from "./validation";
import { watchers } from "./watchers";

export const cartStoreInitial = {};

/** The order being built: its lines, what it costs, how it is paid, and its way to the server. */
export const CartStore = CartFields.views(contents)
  .views(contextForwarders)
  .views(subtotal)
  .views(totals)
  .views(summary)
  .views(readyTime)
  .views(splitPayment)
  .views(pointsPayment)
  .views(permissions)
  .views(orderInput)
  .views(paymentInput)
  .extend(purchaseFunnel)
  .actions(orderDetails)
  .actions(offerAndSplit)
  .actions(synchronisation)
  .actions(surpriseAndDelight)
  .actions(validation)
  .actions(subCarts)
  .actions(lines)
  .actions(checkout)
  .actions(watchers);

export interface CartStore extends Instance<typeof CartStore> {}
