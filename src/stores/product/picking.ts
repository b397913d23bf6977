import { reaction } from "mobx";
import { addDisposer } from "mobx-state-tree";
import { BASTING_CHOICE_TITLES } from "../menu/Choice";
import type { Option } from "../menu/Option";
import type { ProductDetailsFields } from "./ProductDetailsFields";
import type { picks } from "./picks";

/** An option or its id. */
export type PickedOption = string | Pick<Option, "id">;

/** How the guest answers the choices of the product. */
export const picking = (self: ProductDetailsFields & ReturnType<typeof picks>) => {
  /** Exactly these are picked from now on. One that was picked before keeps its quantity. */
  function updateChoice(choiceName: string, options: PickedOption | readonly PickedOption[]): void {
    const picked = [options].flat().map((option) => {
      const id = idOf(option);
      return { option: id, quantity: self.getOptionQuantityForChoice(choiceName, id) || 1 };
    });
    self.orderItem?.choices.set(choiceName, picked);
  }

  function removeChoice(choiceName: string): void {
    self.orderItem?.choices.delete(choiceName);
  }

  return {
    updateChoice,
    removeChoice,
    removeOptionForChoice(choiceName: string, optionId: string): void {
      updateChoice(
        choiceName,
        self.optionIdsForChoiceName(choiceName).filter((id) => id !== optionId),
      );
    },
    updateOptionQuantityForChoice(choiceName: string, optionId: string, quantity: number): void {
      self.getOptionForChoice(choiceName, optionId)?.updateQuantity(quantity);
    },
    /** Takes the others back. With `onlyWhereQuantity`, listed options that have another quantity keep theirs. */
    updateSelectedOptionQuantityForChoice(
      choiceName: string,
      optionIds: readonly string[],
      quantity: number,
      onlyWhereQuantity = -1,
    ): void {
      for (const pick of self.getOptionsForChoice(choiceName)) {
        if (!pick.option || !optionIds.includes(pick.option.id)) pick.updateQuantity(0);
        else if (onlyWhereQuantity < 0 || pick.quantity === onlyWhereQuantity) pick.updateQuantity(quantity);
      }
    },

    afterAttach(): void {
      // However the protein came to be picked, the guest doesn't see the basting any more, and must not get it.
      const dropHiddenBasting = reaction(
        () =>
          self.isProteinThatHidesBastingSelected &&
          BASTING_CHOICE_TITLES.some((title) => self.choices?.has(title)),
        (hasHiddenBasting) => {
          if (hasHiddenBasting) BASTING_CHOICE_TITLES.forEach(removeChoice);
        },
      );
      addDisposer(self, dropHiddenBasting);
    },
  };
};

export function idOf(option: PickedOption): string {
  return typeof option === "string" ? option : option.id;
}
