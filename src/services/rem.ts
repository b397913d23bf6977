import { REM } from "@/constants";

/** A length in the legacy kit's unit: "18px" for 1.5. */
export function rem(count?: number): string;
export function rem(count: number | undefined, kind: "number"): number;
export function rem(count = 1, kind?: "number"): number | string {
  const pixels = Number((REM * count).toFixed(4));
  return kind === "number" ? pixels : `${pixels}px`;
}
