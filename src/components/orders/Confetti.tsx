/*
 * Draws a fixed set of lines, triangles and dots as one SVG, hidden from screen readers because it
 * is mere decoration.
 */
import Svg, { Circle, Path } from "react-native-svg";
import { colors } from "@/constants";

/** Scraps of colour around an empty middle, in which a title fits. As wide as its parent. */
export function Confetti({ height }: { height: number }) {
  // The drawing keeps its proportions and is centred: at a height of 220 and a width of 400 it is
  // still 320 wide, with 40 free on either side. `fill="none"` is inherited, so the stroked paths
  // stay open lines, and the filled ones name their own colour.
  return (
    <Svg
      aria-hidden
      fill="none"
      height={height}
      strokeLinecap="round"
      strokeWidth={5}
      viewBox="0 0 320 220"
      width="100%"
    >
      <Path d="m18 44 16-12 4 16 16-12M292 168l-12 16-6-14-14 12" stroke={colors.primaryRed} />
      <Path d="M232 18q14 0 12 12t14 12M52 182q12-10 20 0t20 0" stroke={colors.neonTeal400} />
      <Path d="m104 14 8 14M304 92l10-8M196 196l-6 12M8 132l12 4" stroke={colors.neonPink} />
      <Path d="m160 10 12 16h-22zM290 34l16 6-14 11zM124 196l16 2-10 13z" fill={colors.yellow2} />
      <Circle cx={72} cy={14} fill={colors.neonTeal400} r={4} />
      <Circle cx={204} cy={34} fill={colors.primaryRed} r={4} />
      <Circle cx={14} cy={88} fill={colors.yellow2} r={5} />
      <Circle cx={308} cy={134} fill={colors.neonTeal400} r={5} />
      <Circle cx={26} cy={176} fill={colors.primaryRed} r={4} />
      <Circle cx={234} cy={202} fill={colors.yellow2} r={4} />
    </Svg>
  );
}
