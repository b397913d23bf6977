/*
 * Draws a still picture of a chilli: colour bands clipped to the pod, then the highlight, the
 * outline and the stalk on top. The bands overlap, since each runs on to the bottom edge, so the
 * order of painting decides what is seen. Extra hot, for one, shows from 0 to about 66, where hot
 * covers it.
 */
import { useId } from "react";
import { ClipPath, Defs, G, Path, Svg } from "react-native-svg";
import { colors } from "@/constants";

/**
 * Serves both as the clip and as the outline, so the colours end where the line runs.
 */
const POD =
  "M50 44c4-14 20-18 33-13 14-4 31 2 34 18 6 34 1 72-18 104-14 24-36 44-64 52-6 1-8-4-4-8 18-20 24-44 22-72-2-30-9-58-3-81z";

/** From the hottest down, as the list beside it. Each covers the pod from its wavy edge to the tip. */
const BANDS = [
  { color: colors.extraHot, top: 0 },
  { color: colors.hot, top: 66 },
  { color: colors.mild, top: 98 },
  { color: colors.lemonAndHerb, top: 130 },
  { color: colors.bbq, top: 162 },
];

/** A chilli in the colours of the heats. */
export function BastingIllustration() {
  // An id of its own for each drawing, so that two on one page don't clip by each other's path.
  const podId = useId();
  return (
    <Svg height={210} viewBox="0 0 145 210" width={145}>
      <Defs>
        <ClipPath id={podId}>
          <Path d={POD} />
        </ClipPath>
      </Defs>
      <G clipPath={`url(#${podId})`}>
        {BANDS.map(({ color, top }) => (
          <Path d={`M20 ${top}q14-7 28 0t28 0 28 0 28 0V210H20z`} fill={color} key={color} />
        ))}
      </G>
      <G fill="none" strokeLinecap="round" strokeLinejoin="round">
        <Path d="M106 56c3 20 1 42-6 62" opacity={0.45} stroke={colors.white} strokeWidth={5} />
        <Path d={POD} stroke={colors.black} strokeWidth={3} />
        <Path
          d="M56 37c4-11 13-15 22-15 0-9 6-17 17-19l3 8c-6 2-9 6-9 12 10 1 18 7 22 17-7 0-12-1-16-4-3 5-7 8-12 10-4-2-8-6-10-11-5 3-11 3-17 2z"
          fill={colors.green2}
          stroke={colors.black}
          strokeWidth={3}
        />
      </G>
    </Svg>
  );
}
