/*
 * Lists the looks that parts of the screen can take: kinds of alert and badge, frame colours, and
 * the patterns, themes and decals of content blocks. `as const` keeps the values literal, and
 * ValueOf turns two of the tables into unions, so a kind added to the table widens its type. The
 * values of FRAME_THEME_COLOR are the keys of FRAME_COLOR_VARIANTS, so a colour has to be added to
 * or removed from both together.
 */
import { colors } from "./colors";
import type { ValueOf } from "./ValueOf";

/** The kinds of the legacy kit's in-page alert. */
export const ALERT_TYPES = {
  INFO: "info",
  SUCCESS: "success",
  ERROR: "error",
  WARNING: "warning",
} as const;

export type AlertType = ValueOf<typeof ALERT_TYPES>;

/**
 * Contains the four alert kinds under the same texts, so an AlertType also fits where a BadgeType
 * is asked for, but not the other way round.
 */
export const BADGE_TYPES = {
  PRIMARY: "primary",
  SECONDARY: "secondary",
  INFO: "info",
  SUCCESS: "success",
  ERROR: "error",
  WARNING: "warning",
  RED: "red",
  TEAL: "teal",
  GREY: "grey",
  HIGHLIGHTED: "highlighted",
} as const;

export type BadgeType = ValueOf<typeof BADGE_TYPES>;

/** The colours of the frame around the spin-to-win screens. */
export const FRAME_COLOR_VARIANTS = {
  pink: {
    container: colors.pink200,
    pepper: colors.pink200,
    bottomBar: colors.pink500,
    fireSymbol: colors.pink500,
  },
  salmon: {
    container: colors.pink100,
    pepper: colors.pink200,
    bottomBar: colors.pink500,
    fireSymbol: colors.pink500,
  },
  yellow: {
    container: colors.yellow100,
    pepper: colors.yellow100,
    bottomBar: colors.yellow500,
    fireSymbol: colors.yellow500,
  },
  green: {
    container: colors.green100,
    pepper: colors.green100,
    bottomBar: colors.green500,
    fireSymbol: colors.green500,
  },
  orange: {
    container: colors.orange200,
    pepper: colors.orange200,
    bottomBar: colors.orange500,
    fireSymbol: colors.orange500,
  },
  teal: {
    container: colors.neonTeal200,
    pepper: colors.neonTeal200,
    bottomBar: colors.neonTeal500,
    fireSymbol: colors.neonTeal500,
  },
} as const;

/**
 * For example, SALMON gives "salmon", the one variant whose container (pink100) and pepper
 * (pink200) have different colours.
 */
export const FRAME_THEME_COLOR = {
  PINK: "pink",
  SALMON: "salmon",
  YELLOW: "yellow",
  GREEN: "green",
  ORANGE: "orange",
  TEAL: "teal",
} as const;

/** Characters per line of the legacy kit's highlighted heading. */
export const DEFAULT_HEADER_HIGHLIGHT_LINE_SIZE = 23;

/**
 * Shares "flame" and "pepper" with DECAL_TYPE, but "triangle" is a pattern only and "heart" a
 * decal only.
 */
export const CMS_BLOCK_PATTERN_STYLE = {
  FLAME: "flame",
  PEPPER: "pepper",
  TRIANGLE: "triangle",
} as const;

/**
 * These are not the frame's colours: "blue" has no entry in FRAME_COLOR_VARIANTS, so a block's
 * theme cannot be used as its key unchecked.
 */
export const CMS_BLOCK_THEME_COLOR = {
  GREEN: "green",
  ORANGE: "orange",
  PINK: "pink",
  BLUE: "blue",
} as const;

export const DECAL_TYPE = {
  FLAME: "flame",
  PEPPER: "pepper",
  HEART: "heart",
} as const;

/**
 * In the order written above: "flame", "pepper", "heart".
 */
export const DECAL_TYPES = Object.values(DECAL_TYPE);
