import type { Prediction } from "@/services/places";

/** "3" of "Unit 3/15 Smith Street". */
export function getUnit(terms: Prediction["terms"]): string | undefined {
  return terms.map(({ value }) => value.match(/(\d+)\/\d+/)?.[1]).find(Boolean);
}
