import { type Instance, types } from "mobx-state-tree";
import { SURCHARGE_TYPE } from "@/constants";
import { priceFormatter } from "@/formatters";

/** What the server adds to the order's price. */
export const Surcharge = types
  .model("Surcharge", {
    type: types.literal(SURCHARGE_TYPE.HOLIDAY_SURCHARGE),
    name: types.string,
    description: types.string,
    isPercentage: types.boolean,
    /** Cents added to this order. */
    amount: types.number,
    /** A percentage or cents, as `isPercentage` says. */
    surcharge: types.number,
  })
  .views((self) => ({
    get formattedAmount(): string {
      return priceFormatter(self.amount);
    },
    /** The rate. */
    get formattedSurcharge(): string {
      return self.isPercentage ? `${self.surcharge}%` : priceFormatter(self.surcharge);
    },
  }));

export interface Surcharge extends Instance<typeof Surcharge> {}
