import type { OrderOption } from "./OrderOption";

/** The picks of an order line as the server wants them: in the menu's order, those without a place in it last. */
export function optionInputs(choices: Iterable<readonly [title: string, picks: readonly OrderOption[]]>) {
  return [...choices]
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
