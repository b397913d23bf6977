import type { Market } from "../world/createWorld";
import { type Suburb, suburbs } from "./suburbs";

/** A suburb, one of its streets, or a door in that street. */
export type FoundPlace = { market: Market; suburb: Suburb; street?: string; number?: string; unit?: string };

const MOST_PLACES = 5;

/** Each word of the text begins a word of the place. "3/15 smi" is unit 3 at number 15 of any street that fits. */
export function findPlaces(
  market: Market,
  text: string,
  { onlyStreets }: { onlyStreets: boolean },
): FoundPlace[] {
  const [, unit, number, rest] =
    text.trim().match(/^(?:unit\s*)?(?:([a-z\d]+)\/)?(\d+[a-z]?)\s+(\D.*)$/i) ?? [];
  const typed = toWords(rest ?? text);
  const fits = (...names: (string | undefined)[]) => {
    const words = toWords(names.join(" "));
    return typed.length > 0 && typed.every((part) => words.some((word) => word.startsWith(part)));
  };

  const places: FoundPlace[] = suburbs[market]
    .flatMap((suburb) =>
      [undefined, ...suburb.streets].map((street) => ({ market, suburb, street, number, unit })),
    )
    .filter(({ street }) => street || !(onlyStreets || number))
    .filter(({ street, suburb }) => fits(street, suburb.name, suburb.area, suburb.postcode));
  // Those whose own name fits come first, and suburbs before streets.
  const rank = ({ street, suburb }: FoundPlace) => (street ? 2 : 0) + (fits(street ?? suburb.name) ? 0 : 1);
  return places.toSorted((a, b) => rank(a) - rank(b)).slice(0, MOST_PLACES);
}

function toWords(text: string): string[] {
  return text.toLowerCase().match(/[a-z\d]+/g) ?? [];
}
