/*
 * Draws a white tick on a black disc for a checked option.
 */
import Svg, { Path } from "react-native-svg";
import { Box } from "@/components/legacy";

type OptionIndicatorProps = { checked: boolean; displayUnchecked?: boolean };

export function OptionIndicator({ checked, displayUnchecked = false }: OptionIndicatorProps) {
  // Unchecked, the card shows nothing, which is the default, while the row asks for the grey ring.
  // The ring is as large as the disc, so the place stays the same.
  if (!checked) return displayUnchecked ? <Box border="1px solid grey" borderRadius={10} size={20} /> : null;
  return (
    <Box alignItems="center" bg="black" borderRadius={10} justifyContent="center" size={20}>
      <Svg height={14} viewBox="0 0 24 24" width={14}>
        <Path
          d="M5 13l4 4L19 7"
          fill="none"
          stroke="white"
          strokeLinecap="round"
          strokeLinejoin="round"
          strokeWidth={3}
        />
      </Svg>
    </Box>
  );
}
