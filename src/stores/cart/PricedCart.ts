import type { Instance } from "mobx-state-tree";
import { CartFields } from "./CartFields";
import { contents } from "./contents";
import { editedOrder } from "./editedOrder";
import { splitPayment } from "./splitPayment";
import { linesTotal, totals } from "./totals";

/** The cart's lines, what they cost and who pays how much: what its other views are worked out from. */
export const PricedCart = CartFields.views(contents)
  .views(editedOrder)
  .views(linesTotal)
  .views(totals)
  .views(splitPayment);

export interface PricedCart extends Instance<typeof PricedCart> {}
