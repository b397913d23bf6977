import type { OrderOption } from "./OrderOption";

type Picks = readonly Pick<OrderOption, "option" | "quantity">[];

/** Picks by the title of their choice, as an order line holds them or as a plain record. */
export type ChosenOptions =
  Iterable<readonly [title: string, picks: Picks]> | Readonly<Record<string, Picks>>;

export type OptionInput = ReturnType<typeof optionInputs>[number];

/** The picks of an order line as the server wants them: in the menu's order, those without a place in it last. */
export function optionInputs(choices: ChosenOptions) {
  const chosen = Symbol.iterator in choices ? [...choices] : Object.entries(choices);
  return chosen
    .flatMap(([category, picks]) =>
      picks.flatMap(({ option, quantity }) =>
        option && quantity > 0
          ? {
              itemId: option.plu,
              choiceId: option.id,
              price: option.prices.cents,
              quantity,
              sortOrder: option.sortOrder,
              name: option.name,
              category,
            }
          : [],
      ),
    )
    .sort((a, b) => placeOf(a) - placeOf(b));
}

function placeOf({ sortOrder = Number.MAX_SAFE_INTEGER }: { sortOrder?: number }): number {
  return sortOrder;
}
