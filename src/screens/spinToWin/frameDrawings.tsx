/*
 * Draws three vector shapes: a slanted edge that stretches with its box, a flame and a pepper.
 * They keep no state, and their colours come from the caller.
 */
import Svg, { Path, type SvgProps } from "react-native-svg";
import { Box, type BoxProps } from "@/components/legacy";

type BottomBarSVGProps = BoxProps & { fill?: { bottomBar: string; container: string } };

/** The frame's slanted lower edge, with a stripe along it. */
export function BottomBarSVG({
  height = 10,
  fill = { bottomBar: "black", container: "black" },
  ...props
}: BottomBarSVGProps) {
  // As the aspect ratio isn't kept, the 375 by 28 drawing fills whatever box it gets, and the
  // slant steepens as the box narrows. The stripe's paths inherit the outer fill, faded at both
  // ends.
  return (
    <Box height={height} width="100%" {...props}>
      <Svg fill={fill.bottomBar} height="100%" preserveAspectRatio="none" viewBox="0 0 375 28" width="100%">
        <Path d="M0 0H375V7.7L0 27.7Z" fill={fill.container} />
        <Path d="M45 17.6 330 2.4v7.7L45 25.3Z" />
        <Path d="M0 20 45 17.6v7.7L0 27.7ZM330 2.4 375 0v7.7L330 10.1Z" opacity={0.3} />
      </Svg>
    </Box>
  );
}

/** Licks up along a left edge. */
export function Flame(props: SvgProps) {
  // It has no size of its own. `props` come last, so they can replace even the view box.
  return (
    <Svg viewBox="0 0 195 500" {...props}>
      <Path d="M0 0c52 44 70 104 46 172 26-12 42-36 48-68 46 56 52 118 22 178 22-6 38-22 48-46C226 360 170 490 0 500Z" />
    </Svg>
  );
}

export function Pepper({ fill }: { fill: { pepper: string } }) {
  return (
    <Svg fill={fill.pepper} height={109} viewBox="0 0 103 109" width={103}>
      <Path d="M66 30c8-6 14-6 18-4 0-9 4-19 13-26l6 6c-7 6-10 14-10 24 6 6 7 16 3 28C84 92 46 112 0 108c34-14 48-36 56-60 2-8 5-14 10-18Z" />
    </Svg>
  );
}
