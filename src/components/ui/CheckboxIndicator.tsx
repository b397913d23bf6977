/*
 * Draws a tick box as vector shapes, picking one of two drawings from `checked` alone. It keeps no
 * state.
 */
import { Path, Rect, Svg } from "react-native-svg";
import { colors } from "@/constants";

/** The box alone: whatever holds it takes the press and speaks the state. */
export function CheckboxIndicator({ checked }: { checked: boolean }) {
  // The empty box is inset by half its stroke: 23 wide from 0.5, it paints from 0 to 24 and
  // nothing is clipped.
  return (
    <Svg height={24} viewBox="0 0 24 24" width={24}>
      {checked ? (
        <>
          <Rect fill={colors.black} height={24} rx={4} width={24} />
          <Path
            d="m6 12.5 4 4 8-9"
            fill="none"
            stroke={colors.white}
            strokeLinecap="round"
            strokeLinejoin="round"
            strokeWidth={2}
          />
        </>
      ) : (
        <Rect fill={colors.white} height={23} rx={3.5} stroke={colors.grey70} width={23} x={0.5} y={0.5} />
      )}
    </Svg>
  );
}
