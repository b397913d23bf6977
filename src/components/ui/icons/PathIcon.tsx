import { type ColorValue, processColor } from "react-native";
import { RNSVGPath, RNSVGSvgAndroid } from "react-native-svg";
import type { DrawingProps } from "./drawing";
import { toDimension } from "./toDimension";

export type PathIconProps = Omit<DrawingProps, "color"> & {
  path: string;
  /** The drawing is as wide and as high. */
  grid: number;
  strokeWidth: number;
};

/**
 * An icon of one path, round at its ends and corners. It hands that to Android's own views: through the elements that the
 * package has for them, an icon takes as long as three texts, and a screen has a dozen.
 */
export function PathIcon({
  path,
  grid,
  fill = "black",
  stroke,
  strokeWidth,
  width = 24,
  height = 24,
  style,
  ...props
}: PathIconProps) {
  return (
    <RNSVGSvgAndroid
      align="xMidYMid"
      style={[style, { width: toDimension(width), height: toDimension(height) }]}
      vbHeight={grid}
      vbWidth={grid}
      {...props}
    >
      <RNSVGPath
        d={path}
        fill={toBrush(fill)}
        stroke={toBrush(stroke)}
        strokeLinecap={ROUND}
        strokeLinejoin={ROUND}
        strokeWidth={strokeWidth}
      />
    </RNSVGSvgAndroid>
  );
}

const ROUND = 1;

function toBrush(color: ColorValue | undefined) {
  if (!color || color === "none") return undefined;
  // The views take a colour's number, where their types tell of the colour itself.
  return { type: 0, payload: processColor(color) as ColorValue };
}
