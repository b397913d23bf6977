import { Circle, Path, Rect, Svg } from "react-native-svg";
import { colors } from "@/constants";

/** Fills the box of a product picture that is missing: a laid table, cropped to whatever shape the box has. */
export function PlaceholderImage() {
  return (
    <Svg height="100%" preserveAspectRatio="xMidYMid slice" viewBox="0 0 120 120" width="100%">
      <Rect fill={colors.warmWhite3} height={120} width={120} />
      <Circle cx={60} cy={60} fill={colors.warmWhite1} r={21} />
      <Circle cx={60} cy={60} fill="none" r={14} stroke={colors.warmWhite4} strokeWidth={2} />
      <Path
        d="M25 43v9a4 4 0 0 0 8 0v-9m-4 0v34m64 0V43c-4 3-5.5 10-5.5 19H93"
        fill="none"
        stroke={colors.warmWhite5}
        strokeLinecap="round"
        strokeLinejoin="round"
        strokeWidth={2.4}
      />
    </Svg>
  );
}
