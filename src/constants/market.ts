/*
 * Names the two markets by lower-case code and gives each its welcome text.
 */
import type { ValueOf } from "./ValueOf";

export const MARKET = {
  AUSTRALIA: "au",
  NEW_ZEALAND: "nz",
} as const;

export type Market = ValueOf<typeof MARKET>;

/**
 * The keys must equal the `MARKET` values, so that a `Market` can index this directly.
 */
export const WELCOME_COPY = {
  au: { HEADING: "Welcome", POST_SCRIPT: "to Ardel’s" },
  nz: { HEADING: "Kia ora", POST_SCRIPT: "koutou" },
} as const;
