import type { FunctionComponent } from "react";
import type { ColorValue, StyleProp, ViewStyle } from "react-native";
import { glyphPaths } from "./glyphPaths";
import { PathIcon } from "./PathIcon";

export type DrawingProps = {
  width?: number | string;
  height?: number | string;
  fill?: ColorValue;
  stroke?: ColorValue;
  color?: ColorValue;
  style?: StyleProp<ViewStyle>;
  testID?: string;
  accessible?: boolean;
  accessibilityRole?: "image";
  accessibilityLabel?: string;
};

export type Drawing = FunctionComponent<DrawingProps>;

/** A shape of the icon family in the caller's `fill`, or always in `ownColor`. No path is loaded until one is drawn. */
export function glyph(name: keyof typeof glyphPaths, ownColor?: string): Drawing {
  return function Glyph({ fill, color, ...props }) {
    return (
      <PathIcon
        fill={ownColor ?? fill ?? color}
        grid={256}
        path={glyphPaths[name]}
        strokeWidth={8}
        {...props}
      />
    );
  };
}

/** A line on a grid of 24 by 24, in the caller's `stroke`. */
export function outline(path: string): Drawing {
  return function Outline({ fill, stroke = fill ?? "black", color, ...props }) {
    return <PathIcon fill="none" grid={24} path={path} stroke={stroke} strokeWidth={1.6} {...props} />;
  };
}
