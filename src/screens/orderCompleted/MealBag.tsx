import Svg, { Circle, Ellipse, G, Path } from "react-native-svg";
import { glyphPaths } from "@/components/ui/icons/glyphPaths";
import { colors } from "@/constants";

/** A steaming paper bag, and a drink beside it. */
export function MealBag() {
  return (
    <Svg aria-hidden height={220} viewBox="0 0 220 220" width={220}>
      <Circle cx={110} cy={116} fill={colors.warmWhite2} r={100} />
      <Ellipse cx={114} cy={188} fill={colors.warmWhite4} rx={76} ry={7} />
      <G fill="none" strokeLinecap="round" strokeWidth={5}>
        <Path
          d="M72 56q-8-9 0-18t0-18M94 52q-8-9 0-18t0-18M116 56q-8-9 0-18t0-18"
          stroke={colors.warmWhite5}
        />
        <Path d="m162 122 5-30 14-5" stroke={colors.black} />
      </G>
      <Path d="M54 84h80l8 104H46z" fill={colors.primaryRed} />
      <Path d="M54 68h80v22l-10-6-10 6-10-6-10 6-10-6-10 6-10-6-10 6z" fill={colors.red2} />
      <Circle cx={94} cy={138} fill={colors.white} r={27} />
      <Path d={glyphPaths["fire-fill"]} fill={colors.primaryRed} transform="translate(75 119) scale(0.15)" />
      <Path d="M138 126h46l-6 62h-34z" fill={colors.neonTeal400} />
      <Path d="M134 118h54v9h-54z" fill={colors.black} />
      <Path d="M140 146h42l-2 18h-38z" fill={colors.white} />
    </Svg>
  );
}
