import { applySnapshot, getEnv, getRoot, getSnapshot } from "mobx-state-tree";
import type { StoreEnvironment } from "../environment";
import type { Choice } from "../menu/Choice";
import type { Option } from "../menu/Option";
import type { Product } from "../menu/Product";
import type { RootStore } from "../RootStore";
import { defaultChoices } from "./defaultChoices";
import type { OrderItemFields, OrderItemSnapshot } from "./OrderItemFields";
import { type OrderOption, optionsOf } from "./OrderOption";

type ChoicesSnapshot = Record<string, { option: string; quantity: number }[]>;

/** What a line would be on another product. */
export const movingToProduct = (self: OrderItemFields) => {
  const findSoldAlone = ({ plu }: Option): Product | undefined =>
    getRoot<RootStore>(self).MenuStore.getProductByPartialId(plu);

  return {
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
        for (const { option, quantity: each } of picked.slice(choice.maximumOptionLimit)) {
          const ownProduct = option && findSoldAlone(option);
          if (ownProduct) overflow.push({ product: ownProduct.id, quantity: quantity * each });
          else logger.warn(`No corresponding overflow product for option ${describe(option)} ${origin}`);
        }
      }
      return [{ id, notes, quantity, product: product.id, choices }, ...overflow];
    },

    /** The picks that the other product has no place for. Without one of them, the line isn't what the guest wanted. */
    picksLostOn(product: Product): OrderOption[] {
      return [...self.choices].flatMap(([title, picks]) => {
        const choice = findCounterpart(product, title);
        const hasPlace = (option: Option, position: number) =>
          position < (choice?.maximumOptionLimit ?? 0)
            ? !!choice?.correspondingOption(option)
            : !!choice && !!findSoldAlone(option)?.isAvailable;
        return picks
          .filter(({ quantity }) => quantity > 0)
          .filter(({ option }, position) => !option || !hasPlace(option, position));
      });
    },

    /** The picks as another product has them. An option that it lacks stays as it is. */
    optionsFromProduct(product: Product): Option[] {
      return [...self.choices].flatMap(([title, picks]) => {
        const choice = findCounterpart(product, title);
        return optionsOf(picks).map((option) => choice?.correspondingOption(option) ?? option);
      });
    },
  };
};

/** How a line becomes another product while the guest customises it. */
export const movingInPlace = (self: OrderItemFields) => {
  const become = (product: Product, choices: OrderItemSnapshot["choices"]) => {
    applySnapshot(self, { ...getSnapshot(self), choices, product: product.id });
  };

  return {
    /** Takes along what the new product offers too, and names what it doesn't. */
    migrateToProduct(product: Product): string[] {
      const { logger } = getEnv<StoreEnvironment>(self);
      const migration = `from ${describe(self.product, " ")} to ${describe(product, " ")}`;
      const choices: ChoicesSnapshot = {};
      const lost: string[] = [];

      for (const [title, picks] of self.choices) {
        const choice = findCounterpart(product, title);
        if (!choice) {
          logger.warn(`No ${title} choice found when migrating ${migration}`);
          lost.push(...namesOf(picks));
          continue;
        }
        choices[choice.name] = picks.flatMap((pick) => {
          const { option, quantity } = pick;
          const counterpart = option && choice.correspondingOption(option);
          if (counterpart) return { option: counterpart.id, quantity };
          logger.warn(
            `No ${option?.name ?? "unknown"} option found for ${choice.name} choice when migrating ${migration}`,
          );
          lost.push(...namesOf([pick]));
          return [];
        });
      }
      become(product, choices);
      return lost;
    },

    /** Starts again with what the new product has picked at first, and names the picks that it hasn't. */
    resetToProduct(product: Product): string[] {
      const before = self.options;
      become(product, defaultChoices(product));
      const kept = self.options.map(({ plu }) => plu);
      return before.filter(({ plu }) => !kept.includes(plu)).map(({ name }) => name);
    },
  };
};

/** A product may ask two things of one kind: the choice of the same title comes first. */
function findCounterpart(product: Product, title: string): Choice | undefined {
  return product.choices.find(({ name }) => name === title) ?? product.correspondingChoice(title);
}

function namesOf(picks: readonly OrderOption[]): string[] {
  const held = picks.filter(({ quantity }) => quantity > 0);
  return held.map(({ option }) => option?.name ?? "Something that’s no longer on the menu");
}

function describe(item: Product | Option | undefined, gap = ""): string {
  return item ? `${item.name}${gap}(${item.id})` : "no longer on a menu";
}
