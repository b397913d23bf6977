import type { Instance } from "mobx-state-tree";
import { cartFields } from "./CartFields";
import { CartViews } from "./CartViews";
import { checkout } from "./checkout";
import { lines } from "./lines";
import { offerAndSplit } from "./offerAndSplit";
import { orderDetails } from "./orderDetails";
import { purchaseFunnel } from "./purchaseFunnel";
import { subCarts } from "./subCarts";
import { surpriseAndDelight } from "./surpriseAndDelight";
import { synchronisation } from "./synchronisation";
import { validation } from "./validation";
import { watchers } from "./watchers";

const CartActions = CartViews.extend(purchaseFunnel)
  .actions(orderDetails)
  .actions(offerAndSplit)
  .actions(synchronisation)
  .actions(surpriseAndDelight)
  .actions(validation)
  .actions(subCarts)
  .actions(lines)
  .actions(checkout);

export interface CartActions extends Instance<typeof CartActions> {}

/** The order being built: its lines, what it costs, how it is paid, and its way to the server. */
export const CartStore = CartActions.actions(watchers).props(cartFields);

export interface CartStore extends Instance<typeof CartStore> {}
