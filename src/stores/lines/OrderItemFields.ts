import { type Instance, type SnapshotIn, types } from "mobx-state-tree";
import { v4 as uuid } from "uuid";
import { CANONICAL_CHOICE_MAPPING, CANONICAL_CHOICE_NAMES, CANONICAL_SIDES } from "@/constants";
import type { Option } from "../menu/Option";
import { productReference } from "../menu/references";
import { OrderOption, optionsOf } from "./OrderOption";

const drinkTitles = titlesOf([CANONICAL_CHOICE_NAMES.DRINK]);
const sideTitles = titlesOf(CANONICAL_SIDES);

/** What an order line holds. */
export const OrderItemFields = types
  .model("OrderItem", {
    /** The picks, by the title of their choice. A title may be there without any. */
    choices: types.map(types.array(OrderOption)),
    id: types.optional(types.identifier, () => uuid()),
    notes: "",
    product: productReference,
    quantity: 1,
    /** It came from ordering a past order again. */
    isReorderItem: false,
    isUpsellItem: false,
    /** It came from the meal quiz. */
    isRecommendedItem: false,
    /** The cart made this meal out of loose lines. */
    isAutoBundled: false,
  })
  .views((self) => ({
    /** Every pick, choice by choice. */
    get picks(): OrderOption[] {
      return [...self.choices.values()].flatMap((picks) => [...picks]);
    },
    picksUnder(titles: readonly string[]): OrderOption[] {
      return [...self.choices].flatMap(([title, picks]) => (titles.includes(title) ? [...picks] : []));
    },
  }))
  .views((self) => ({
    /** Some menu holds its product and each of its picks. If not, its price leaves out what is missing. */
    get isOnMenu(): boolean {
      return !!self.product && self.picks.every(({ option, quantity }) => option || quantity === 0);
    },
    get isMealProduct(): boolean {
      return !!self.product?.isMealProduct;
    },
    get options(): Option[] {
      return optionsOf(self.picks);
    },
    get drinks(): OrderOption[] {
      return self.picksUnder(drinkTitles);
    },
    get sides(): OrderOption[] {
      return self.picksUnder(sideTitles);
    },
    get hasSide(): boolean {
      return self.picksUnder(sideTitles).length > 0;
    },
    /** What is picked for each drink and side of the product, by the choice's id. */
    get groupedMealOptions(): Record<string, Option[]> {
      const mealChoices = self.product?.mealChoices ?? [];
      return Object.fromEntries(mealChoices.map(({ id, name }) => [id, optionsOf(self.choices.get(name))]));
    },
  }));

export interface OrderItemFields extends Instance<typeof OrderItemFields> {}

/** A line as data: what is left out takes its default, and a line without an id gets a new one. */
export interface OrderItemSnapshot extends SnapshotIn<typeof OrderItemFields> {}

/** What menus call the choices of these kinds, letter for letter. */
export function titlesOf(canonicalNames: readonly string[]): string[] {
  return Object.entries(CANONICAL_CHOICE_MAPPING).flatMap(([title, name]) =>
    canonicalNames.includes(name) ? title : [],
  );
}
