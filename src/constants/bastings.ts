import { MARKET } from "./market";
import type { ValueOf } from "./ValueOf";

export const BASTING_TYPES = {
  EXTRA_HOT: "extraHot",
  HOT: "hot",
  MILD: "mild",
  LEMON_AND_HERB: "lemonAndHerb",
  BBQ: "bbq",
  PLAIN: "plain",
} as const;

export type BastingType = ValueOf<typeof BASTING_TYPES>;

export const BASTINGS = {
  extraHot: { name: "Extra Hot", description: "Like tackling a ferociously fiery dragon" },
  hot: { name: "Hot", description: "Highly combustible - proceed with caution" },
  mild: { name: "Mild", description: "Hits the spot without scalding your tonsils" },
  lemonAndHerb: { name: "Lemon & Herb", description: "A mere hint of heat but a tidal wave of flavour" },
  bbq: { name: "BBQ", description: "An enticing smoky sweet flavour with a touch of heat" },
  plain: {
    // Letter for letter what each market's menu calls it: the app finds the plain option by this name.
    name: { au: "Plain-Grilled", nz: "Plain" },
    description: "Marinated in Zesta-Zesta, but grilled with no added spice. As mild as we go",
  },
} as const;

/** The plain basting is left out: its name depends on the market. */
export const BASTING_TYPES_BY_NAME = {
  "Extra Hot": "extraHot",
  Hot: "hot",
  Mild: "mild",
  "Lemon & Herb": "lemonAndHerb",
  BBQ: "bbq",
} as const;

type BastingsForMarket = {
  BASTINGS: Record<BastingType, { name: string; description: string }>;
  BASTING_TYPES_BY_NAME: Record<string, BastingType>;
};

/** The basting tables with the plain basting as the market's menu names it, last by name. */
export function getBastingsForMarket(market: string): BastingsForMarket {
  const plainName = BASTINGS.plain.name[market === MARKET.AUSTRALIA ? "au" : "nz"];
  return {
    BASTINGS: { ...BASTINGS, plain: { ...BASTINGS.plain, name: plainName } },
    BASTING_TYPES_BY_NAME: { ...BASTING_TYPES_BY_NAME, [plainName]: BASTING_TYPES.PLAIN },
  };
}
