/*
 * Turns short style properties, such as `mb={3}`, into a React Native style. The lists of names
 * serve twice: the prop types are derived from them, and `RULES` is built from them when the
 * module loads. `resolveStyleProps` then walks the rules in order and writes each value it finds
 * under one or more style names, so a later rule overwrites an earlier one. A name added to a list
 * is thus both accepted by the types and kept out of the props handed on.
 */
import type { TextStyle } from "react-native";
import { resolveColor } from "@/components/ui/resolveColor";
import type { ColorName } from "@/constants";
import type { Theme } from "./theme";

/** Short name, long name, and the sides that both set. A later row wins over an earlier one. */
const SPACES = [
  ["m", "margin", ["marginTop", "marginRight", "marginBottom", "marginLeft"]],
  ["mx", "marginX", ["marginRight", "marginLeft"]],
  ["my", "marginY", ["marginTop", "marginBottom"]],
  ["mt", "marginTop", ["marginTop"]],
  ["mr", "marginRight", ["marginRight"]],
  ["mb", "marginBottom", ["marginBottom"]],
  ["ml", "marginLeft", ["marginLeft"]],
  ["p", "padding", ["paddingTop", "paddingRight", "paddingBottom", "paddingLeft"]],
  ["px", "paddingX", ["paddingRight", "paddingLeft"]],
  ["py", "paddingY", ["paddingTop", "paddingBottom"]],
  ["pt", "paddingTop", ["paddingTop"]],
  ["pr", "paddingRight", ["paddingRight"]],
  ["pb", "paddingBottom", ["paddingBottom"]],
  ["pl", "paddingLeft", ["paddingLeft"]],
] as const;
const OFFSETS = ["top", "right", "bottom", "left"] as const;
const SIZES = ["width", "height", "minWidth", "maxWidth", "minHeight", "maxHeight"] as const;
const BORDER_COLORS = [
  "borderColor",
  "borderTopColor",
  "borderRightColor",
  "borderBottomColor",
  "borderLeftColor",
] as const;
const BORDER_LENGTHS = [
  "borderWidth",
  "borderTopWidth",
  "borderRightWidth",
  "borderBottomWidth",
  "borderLeftWidth",
  "borderRadius",
  "borderTopLeftRadius",
  "borderTopRightRadius",
  "borderBottomLeftRadius",
  "borderBottomRightRadius",
] as const;
const FONT_LENGTHS = ["fontSize", "lineHeight", "letterSpacing"] as const;
const FONT_STYLES = ["fontFamily", "fontWeight", "fontStyle", "textAlign"] as const;
const VIEW_STYLES = [
  "flex",
  "flexGrow",
  "flexShrink",
  "flexBasis",
  "flexDirection",
  "flexWrap",
  "alignContent",
  "alignItems",
  "alignSelf",
  "justifyContent",
  "borderStyle",
  "position",
  "zIndex",
  "boxShadow",
] as const;
const SHARED_STYLES = ["display", "overflow", "opacity"] as const;

/** A name from the palette, or any colour. */
export type Color = ColorName | (string & {});

/** Pixels, or a text such as "18px", "100%" or "auto". */
export type Length = number | string;

type Each<Name extends string, Value> = { [Key in Name]?: Value | null };
type Listed<Names extends readonly (keyof TextStyle)[]> = Pick<TextStyle, Names[number]>;

/** A whole number from 0 to 10 counts steps of 12 pixels. All else is a `Length`. */
export type SpaceProps = Each<(typeof SPACES)[number][0 | 1], Length>;

type SharedStyleProps = SpaceProps &
  Each<"color" | "backgroundColor" | "bg", Color> &
  Each<(typeof SIZES)[number] | "size", Length> &
  Listed<typeof SHARED_STYLES>;

export type TypographyProps = Each<(typeof FONT_LENGTHS)[number], Length> & Listed<typeof FONT_STYLES>;

export type TextStyleProps = SharedStyleProps &
  Pick<TextStyle, "textTransform"> & {
    textDecoration?: TextStyle["textDecorationLine"];
    textDecorationColor?: Color;
  };

export type ViewStyleProps = SharedStyleProps &
  TypographyProps &
  Each<(typeof OFFSETS)[number] | (typeof BORDER_LENGTHS)[number], Length> &
  Each<(typeof BORDER_COLORS)[number], Color> &
  Listed<typeof VIEW_STYLES> & {
    /** Width, style and colour: "2px solid grey300". */
    border?: string;
    /** A colour as it is written, no name from the palette. */
    background?: string;
  };

type StyleProps = TextStyleProps & ViewStyleProps;
type Resolve = (value: Length, theme: Theme) => Length;
type Rule = [prop: string, styleNames: readonly string[], resolve: Resolve];

/**
 * For values that must keep their type: a `fontWeight` of "600" stays a text, where `toPixels`
 * would make it the number 600.
 */
const unchanged: Resolve = (value) => value;
const color: Resolve = (value) => resolveColor(String(value));
/**
 * Splits at the first two spaces, so "2px solid grey300" gives 2px, solid and grey300 for 1, 2 and
 * 3. The third part may hold spaces itself, as an rgba colour does.
 */
const borderPart =
  (index: number, resolve: Resolve): Resolve =>
  (value, theme) =>
    resolve(String(value).match(/^(\S+) (\S+) (.+)$/)?.[index] ?? "", theme);
const underOwnName = (names: readonly string[], resolve: Resolve) =>
  names.map((name): Rule => [name, [name], resolve]);

/**
 * Order is precedence here, whatever order an element lists its props in. `size` stands before
 * `width`, `border` before `borderWidth` and `bg` before `backgroundColor`, so the more exact name
 * wins. The `const` resolvers must stay above this table, as it is built at load; the function
 * declarations below are hoisted.
 */
const RULES: Rule[] = [
  ...SPACES.flatMap(([shortName, longName, sides]): Rule[] => {
    // Only margins take negative steps. In the pair below the short name comes second, so `mt`
    // wins over `marginTop` if both are set.
    const resolve = longName.startsWith("margin") ? resolveMargin : resolveSpace;
    return [
      [longName, sides, resolve],
      [shortName, sides, resolve],
    ];
  }),
  ["size", ["width", "height"], toPixels],
  ["background", ["backgroundColor"], unchanged],
  ["bg", ["backgroundColor"], color],
  ["border", ["borderWidth"], borderPart(1, toPixels)],
  ["border", ["borderStyle"], borderPart(2, unchanged)],
  ["border", ["borderColor"], borderPart(3, color)],
  ["textDecoration", ["textDecorationLine"], unchanged],
  ...underOwnName(OFFSETS, resolveSpace),
  ...underOwnName(["color", "backgroundColor", "textDecorationColor", ...BORDER_COLORS], color),
  ...underOwnName([...SIZES, ...BORDER_LENGTHS, ...FONT_LENGTHS], toPixels),
  ...underOwnName([...SHARED_STYLES, ...VIEW_STYLES, ...FONT_STYLES, "textTransform"], unchanged),
];
/**
 * Holds names whatever their value, so `mt: null` is dropped from the rest as well and doesn't
 * reach the element.
 */
const STYLE_PROP_NAMES = new Set(RULES.map(([prop]) => prop));

/** Parts an element's properties into the style that its utility properties stand for, and all the others. */
export function resolveStyleProps<Props extends StyleProps>(props: Props, theme: Theme) {
  const style: TextStyle = {};
  for (const [prop, styleNames, resolve] of RULES) {
    const value: unknown = Reflect.get(props, prop);
    // Zero counts as set: with `p: 1` and `pt: 0` the top padding goes from 12 back to 0. Null and
    // undefined leave what an earlier rule wrote.
    if (typeof value !== "string" && typeof value !== "number") continue;
    for (const name of styleNames) Reflect.set(style, name, resolve(value, theme));
  }
  const others = Object.entries(props).filter(([name]) => !STYLE_PROP_NAMES.has(name));
  // The compiler can't follow a filter over keys.
  return { style, rest: Object.fromEntries(others) as Omit<Props, keyof StyleProps> };
}

function resolveMargin(value: Length, theme: Theme): Length {
  // -8 looks up step 8, which is 96, and becomes -96. -100 finds no step and goes on to
  // `resolveSpace`, which keeps it as pixels.
  const step = typeof value === "number" && value < 0 ? theme.space[-value] : undefined;
  return step ? -toPixels(step) : resolveSpace(value, theme);
}

function resolveSpace(value: Length, theme: Theme): Length {
  // `Number` lets the text "1" count as step 1, 12 pixels. "6px" and "auto" become NaN, match no
  // step and go on as they are, as does a number above 10. Eight pixels must be written "8px",
  // since a bare 8 is 96.
  return toPixels(theme.space[Number(value)] ?? value);
}

/** A phone knows no unit "px". */
function toPixels(value: Length): Length {
  // The pattern covers the whole text, so "50%" stays a text; `parseFloat` alone would cut it down
  // to 50.
  return typeof value === "string" && /^-?[\d.]+(px)?$/.test(value) ? Number.parseFloat(value) : value;
}
