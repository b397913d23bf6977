import type { Market } from "./createWorld";
import { inDays } from "./inDays";
import { drinks } from "./menu/drinks";
import { type OrderLine, pluOf } from "./orders/orderLines";
import type { Schema } from "./schemaTypes";

export type Competition = Omit<Schema<"Competition">, "entries"> & {
  /** What the wheel gives, next spin first; null is nothing. A test may put others here. */
  outcomes: (Prize | null)[];
};

export type Prize = Omit<Schema<"CompetitionPrize">, "offer"> & {
  /** Of the product that an offer gives for free. */
  plu?: string;
  /** The name of that offer's picture. */
  picture?: string;
};

export function createCompetition(market: Market, now: Date): Competition {
  const treat =
    market === "au"
      ? freeDish("drink", "Cola 375ml", "1001101", "prizeDrink")
      : freeDish("chocolateMousse", "Chocolate Mousse", "1000902", "prizeChocolate");
  return {
    name: "Spin to Win",
    handle: "spin-to-win",
    startDate: inDays(now, -7),
    endDate: inDays(now, 28),
    outcomes: [
      treat,
      null,
      { handle: "giftCard", prizeName: "$50 Gift Card", prizeType: "giftCard" },
      freeDish("side", "Regular Chips", "1000701", "prizeChips"),
      null,
      freeDish("tartello", "Custard Tart", "1000901", "prizeTart"),
      { handle: "grandPrize", prizeName: "A feast for ten", prizeType: "grandPrize" },
    ],
  };
}

function freeDish(handle: string, prizeName: string, plu: string, picture: string): Prize {
  return { handle, prizeName, prizeType: "offer", plu, picture };
}

/** The outcomes come round again, so that a few spins show them all. */
export function spin({ outcomes }: Competition): Prize | null {
  const outcome = outcomes.shift() ?? null;
  outcomes.push(outcome);
  return outcome;
}

/** One for each drink, alone or in a meal. */
export function entriesEarned(lines: OrderLine[]): number {
  const plus = lines.flatMap(({ options, product, quantity }) => [
    { plu: pluOf(product.id), quantity },
    ...options.map(({ option, quantity: each }) => ({ plu: option.plu, quantity: quantity * each })),
  ]);
  return plus
    .filter(({ plu }) => drinks.dishes.some((drink) => drink.plu === plu))
    .reduce((count, { quantity }) => count + quantity, 0);
}
