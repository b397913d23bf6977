import { type Instance, types } from "mobx-state-tree";
import { priceFormatter } from "@/formatters";
import type { Option } from "../menu/Option";
import { optionReference } from "../menu/references";

/** An option as picked on an order line. */
export const OrderOption = types
  .model("OrderOption", {
    option: optionReference,
    /** In one unit of the line. An option that is no longer picked may stay with 0. */
    quantity: 1,
  })
  .views((self) => ({
    /** Null for a free option. */
    get formattedPrice(): string | null {
      const cents = self.option?.prices.cents ?? 0;
      return cents > 0 ? priceFormatter(cents * self.quantity) : null;
    },
  }))
  .actions((self) => ({
    updateQuantity(quantity: number): void {
      self.quantity = quantity;
    },
  }));

export interface OrderOption extends Instance<typeof OrderOption> {}

/** Leaves out what is no longer picked and what no loaded menu holds. */
export function optionsOf(picks: readonly OrderOption[] = []): Option[] {
  return picks.flatMap(({ option, quantity }) => (option && quantity > 0 ? option : []));
}
