import { StyleSheet } from "react-native";
import Svg, { Path, Rect } from "react-native-svg";
import { colors } from "./theme";

const WIDTH = 360;
const HEIGHT = 800;
const CELL = 40;

/** Pale zigzags and diamonds that cover what they stand in. */
export function PatternBackground() {
  return (
    <Svg
      aria-hidden
      height="100%"
      preserveAspectRatio="xMinYMin slice"
      style={StyleSheet.absoluteFill}
      viewBox={`0 0 ${WIDTH} ${HEIGHT}`}
      width="100%"
    >
      <Rect fill={colors.warmWhite1} height={HEIGHT} width={WIDTH} />
      <Path d={repeat("m0 4 20 12 20-12v6l-20 12-20-12z m20 26 4 5-4 5-4-5z")} fill={colors.warmWhite300} />
    </Svg>
  );
}

/** The outline of one cell, in each cell. */
function repeat(outline: string): string {
  const columns = WIDTH / CELL;
  return Array.from(
    { length: columns * (HEIGHT / CELL) },
    (_, cell) => `M${(cell % columns) * CELL} ${Math.floor(cell / columns) * CELL}${outline}`,
  ).join("");
}
