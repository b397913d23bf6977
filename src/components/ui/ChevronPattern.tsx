import { memo } from "react";
import { View } from "react-native";
import { Path, Svg } from "react-native-svg";
import { tv } from "tailwind-variants/lite";
import { colors } from "@/constants";

const WIDTH = 393;
const HEIGHT = 46;
const CHEVRON_COUNT = 9;
const CHEVRON_WIDTH = WIDTH / CHEVRON_COUNT;

/** Two rows of points. The lower one runs on below the frame. */
const ARTWORK = Array.from({ length: CHEVRON_COUNT }, (_, index) => {
  const left = `M${index * CHEVRON_WIDTH}`;
  const half = CHEVRON_WIDTH / 2;
  return `${left} 22l${half}-19 ${half} 19v12l-${half}-19-${half} 19z${left} 46l${half}-19 ${half} 19v9h-${CHEVRON_WIDTH}z`;
}).join("");

const band = tv({ base: "pointer-events-none aspect-[393/46] w-full overflow-hidden" });

type ChevronPatternProps = { color?: string; opacity?: number; className?: string; testID?: string };

/** The brand's band of chevrons, for the foot of whatever it stands in. */
export const ChevronPattern = memo(function ChevronPattern({
  color = colors.warmWhite4,
  opacity = 1,
  className,
  testID,
}: ChevronPatternProps) {
  return (
    <View className={band({ className })} style={{ opacity }} testID={testID}>
      <Svg height="100%" preserveAspectRatio="none" viewBox={`0 0 ${WIDTH} ${HEIGHT}`} width="100%">
        <Path d={ARTWORK} fill={color} />
      </Svg>
    </View>
  );
});
