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
};

export function createCompetition(market: Market, now: Date): Competition {
  const treat =
    market === "au"
      ? { handle: "drink", prizeName: "Cola 375ml", prizeType: "offer", plu: "1001101" }
      : { handle: "chocolateMousse", prizeName: "Chocolate Mousse", prizeType: "offer", plu: "1000902" };
  return {
    name: "Spin to Win",
    handle: "spin-to-win",
    startDate: inDays(now, -7),
    endDate: inDays(now, 28),
    outcomes: [
      treat,
      null,
      { handle: "giftCard", prizeName: "$50 Gift Card", prizeType: "giftCard" },
      { handle: "side", prizeName: "Regular Chips", prizeType: "offer", plu: "1000701" },
      null,
      { handle: "tartello", prizeName: "Custard Tart", prizeType: "offer", plu: "1000901" },
      { handle: "grandPrize", prizeName: "A feast for ten", prizeType: "grandPrize" },
    ],
  };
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
