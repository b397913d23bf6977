import type { FunctionComponent } from "react";
import type { ColorValue, StyleProp, ViewStyle } from "react-native";
import { Path, Svg, type SvgProps } from "react-native-svg";
import { glyphPaths } from "./glyphPaths";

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

/** What every vector icon is drawn on. */
export function Canvas({ width = 24, height = 24, ...props }: SvgProps) {
  return (
    <Svg
      height={height}
      strokeLinecap="round"
      strokeLinejoin="round"
      viewBox="0 0 24 24"
      width={width}
      {...props}
    />
  );
}

/** A shape of the icon family in the caller's `fill`, or always in `ownColor`. No path is loaded until one is drawn. */
export function glyph(name: keyof typeof glyphPaths, ownColor?: string): Drawing {
  return function Glyph({ fill, ...props }) {
    return (
      <Canvas strokeWidth={8} viewBox="0 0 256 256" {...props}>
        <Path d={glyphPaths[name]} fill={ownColor ?? fill ?? props.color} />
      </Canvas>
    );
  };
}

/** A line on a grid of 24 by 24, in the caller's `stroke`. */
export function outline(path: string): Drawing {
  return function Outline({ fill, stroke = fill ?? "black", ...props }) {
    return (
      <Canvas {...props}>
        <Path d={path} fill="none" stroke={stroke} strokeWidth={1.6} />
      </Canvas>
    );
  };
}
