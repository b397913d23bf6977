import type { Prediction } from "@/services/places";

/** "3" of "Unit 3/15 Smith Street", "G02" of "G02/20". */
export function getUnit(terms: Prediction["terms"]): string | undefined {
  return terms.map(({ value }) => value.match(/^(?:unit\s+)?(.*\S)\s*\/\s*\d/i)?.[1]).find(Boolean);
}
