/*
 * Draws an icon chosen by name, as content supplies it. The name is looked up as it stands, then
 * in camel case; if neither is known, a warning is logged and nothing is drawn. Colours are
 * resolved from names before they reach the drawing.
 */
import { useContext } from "react";
import { Platform, type StyleProp, type ViewStyle } from "react-native";
import { logger } from "@/services/logger";
import { InsidePressable } from "./InsidePressable";
import { iconPropTypes } from "./iconPropTypes";
import { type IconName, icons } from "./icons";
import { resolveColor } from "./resolveColor";

type IconProps = {
  /** A key of `icons`, or the same with hyphens, as content writes it: "angle-left". */
  name: IconName | (string & {}) | undefined;
  width?: number | string;
  height?: number | string;
  /** A name from `colors`, or any colour. */
  fill?: string;
  stroke?: string;
  style?: StyleProp<ViewStyle>;
  testID?: string;
};

export function Icon({
  name = "",
  width = 24,
  height = 24,
  fill = "black",
  stroke,
  style,
  testID,
}: IconProps) {
  // Inside a pressable the icon gets no label or role, as the pressable speaks for it.
  const isDecoration = useContext(InsidePressable);
  // An exact key skips the conversion, so it is never altered.
  const key = isIconName(name) ? name : toCamelCase(name);
  if (!isIconName(key)) {
    logger.warn(`icon named ${name} does not exist`);
    return null;
  }
  iconPropTypes(name, key);

  const Drawing = icons[key];
  const fillColor = resolveColor(fill);
  // Without a stroke this stays undefined, and `color` below takes the fill.
  const strokeColor = stroke && resolveColor(stroke);
  return (
    <Drawing
      {...(!isDecoration && {
        accessibilityLabel: name,
        accessibilityRole: "image",
        // A browser knows no such attribute.
        accessible: Platform.OS === "web" ? undefined : true,
      })}
      color={strokeColor ?? fillColor}
      fill={fillColor}
      height={height}
      stroke={strokeColor}
      style={style}
      testID={testID ?? name}
      width={width}
    />
  );
}

/**
 * Looks at own keys only, so a name such as "toString" is not taken for an icon.
 */
function isIconName(name: string): name is IconName {
  return Object.hasOwn(icons, name);
}

function toCamelCase(name: string): string {
  // Splits at a hyphen, underscore or space, and between a small letter and a capital without
  // losing either: "angle_left" and "AngleLeft" both end up as "angleLeft".
  const [first = "", ...others] = name.split(/[-_ ]|(?<=[a-z])(?=[A-Z])/);
  return first.toLowerCase() + others.map(capitalize).join("");
}

/**
 * Lowers the rest of the word as well, so "LEFT" becomes "Left".
 */
function capitalize(word: string): string {
  return word.charAt(0).toUpperCase() + word.slice(1).toLowerCase();
}
