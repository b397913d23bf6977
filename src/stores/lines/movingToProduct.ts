import { applySnapshot, getEnv, getRoot, getSnapshot } from "mobx-state-tree";
import type { StoreEnvironment } from "../environment";
import type { Choice } from "../menu/Choice";
import type { Option } from "../menu/Option";
import type { Product } from "../menu/Product";
import type { RootStore } from "../RootStore";
import { defaultChoices } from "./defaultChoices";
import type { OrderItemFields, OrderItemSnapshot } from "./OrderItemFields";
import { optionsOf } from "./OrderOption";

type ChoicesSnapshot = Record<string, { option: string; quantity: number }[]>;

/** What a line would be on another product. */
export const movingToProduct = (self: OrderItemFields) => ({
  /**
   * The lines that stand for this one once the menu has changed. The first keeps its id: to a guest who is editing
   * it, it is still the same line. Picks for which the product has no room become lines of their own.
   */
  migrateTo(product: Product): OrderItemSnapshot[] {
    const { logger } = getEnv<StoreEnvironment>(self);
    const { id, notes, quantity } = self;
    const origin = `from product ${describe(self.product)}`;
    const choices: ChoicesSnapshot = {};
    const overflow: OrderItemSnapshot[] = [];

    for (const [title, picks] of self.choices) {
      const choice = findCounterpart(product, title);
      if (!choice) {
        logger.warn(`No corresponding choice ${title} ${origin} in new product ${describe(product)}`);
        continue;
      }
      const picked = picks.filter((pick) => pick.quantity > 0);
      choices[choice.name] = picked.slice(0, choice.maximumOptionLimit).map((pick) => ({
        option: (pick.option && choice.correspondingOption(pick.option)?.id) ?? getSnapshot(pick).option,
        quantity: pick.quantity,
      }));
      for (const { option } of picked.slice(choice.maximumOptionLimit)) {
        const ownProduct = option && getRoot<RootStore>(self).MenuStore.getProductByPartialId(option.plu);
        if (ownProduct) overflow.push({ product: ownProduct.id });
        else logger.warn(`No corresponding overflow product for option ${describe(option)} ${origin}`);
      }
    }
    return [{ id, notes, quantity, product: product.id, choices }, ...overflow];
  },

  /** The picks as another product has them. An option that it lacks stays as it is. */
  optionsFromProduct(product: Product): Option[] {
    return [...self.choices].flatMap(([title, picks]) => {
      const choice = findCounterpart(product, title);
      return choice ? optionsOf(picks).map((option) => choice.correspondingOption(option) ?? option) : [];
    });
  },
});

/** How a line becomes another product while the guest customises it. */
export const movingInPlace = (self: OrderItemFields) => {
  const become = (product: Product, choices: OrderItemSnapshot["choices"]) => {
    applySnapshot(self, { ...getSnapshot(self), choices, product: product.id });
  };

  return {
    /** Takes along what the new product offers too. */
    migrateToProduct(product: Product): void {
      const { logger } = getEnv<StoreEnvironment>(self);
      const migration = `from ${describe(self.product, " ")} to ${describe(product, " ")}`;
      const choices: ChoicesSnapshot = {};

      for (const [title, picks] of self.choices) {
        const choice = findCounterpart(product, title);
        if (!choice) {
          logger.warn(`No ${title} choice found when migrating ${migration}`);
          continue;
        }
        choices[choice.name] = picks.flatMap(({ option, quantity }) => {
          const counterpart = option && choice.correspondingOption(option);
          if (counterpart) return { option: counterpart.id, quantity };
          logger.warn(
            `No ${option?.name ?? "unknown"} option found for ${choice.name} choice when migrating ${migration}`,
          );
          return [];
        });
      }
      become(product, choices);
    },

    /** Starts again with what the new product has picked at first. */
    resetToProduct(product: Product): void {
      become(product, defaultChoices(product));
    },
  };
};

/** A product may ask two things of one kind: the choice of the same title comes first. */
function findCounterpart(product: Product, title: string): Choice | undefined {
  return product.choices.find(({ name }) => name === title) ?? product.correspondingChoice(title);
}

function describe(item: Product | Option | undefined, gap = ""): string {
  return item ? `${item.name}${gap}(${item.id})` : "no longer on a menu";
}
