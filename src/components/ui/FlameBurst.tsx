import { useEffect } from "react";
import { useWindowDimensions, View } from "react-native";
import Animated, {
  Easing,
  interpolate,
  type SharedValue,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from "react-native-reanimated";
import { Path, Svg } from "react-native-svg";
import { colors } from "@/constants";

/** Short, because the flames hide the list that the guest is choosing from. */
const BURST_MS = 1100;

/** The hotter, the higher: `reach` is a share of the window's width. */
const FLAMES = {
  fireExtraHot: { reach: 0.85, outer: colors.extraHot, middle: colors.hot, core: colors.mild },
  fireHot: { reach: 0.72, outer: colors.hot, middle: colors.orange2, core: colors.yellow2 },
  fireMild: { reach: 0.58, outer: colors.mild, middle: colors.yellow2, core: colors.yellow100 },
  fireLemonHerb: { reach: 0.46, outer: colors.lemonAndHerb, middle: colors.green300, core: colors.yellow300 },
  fireBbq: { reach: 0.46, outer: colors.bbq, middle: colors.orange800, core: colors.orange300 },
  firePlain: { reach: 0.32, outer: colors.plain, middle: colors.warmWhite4, core: colors.warmWhite1 },
};

/** From the back to the front: the middle as a share of the width, the height of the reach, the start of the burst. */
const TONGUES = [
  { middle: 0.5, height: 1, start: 0 },
  { middle: 0.27, height: 0.82, start: 0.08 },
  { middle: 0.73, height: 0.88, start: 0.05 },
  { middle: 0.13, height: 0.55, start: 0.16 },
  { middle: 0.87, height: 0.6, start: 0.2 },
  { middle: 0.39, height: 0.5, start: 0.12 },
  { middle: 0.62, height: 0.44, start: 0.18 },
];

const TONGUE_WIDTH = 0.26;

/** What each tongue takes of the burst: the last to start ends with it. */
const TONGUE_LIFE = 0.8;

const TONGUE =
  "M50 200C20 200 2 180 2 150c0-22 12-36 14-58 8 8 11 17 12 26C36 84 28 44 58 0c-4 36 20 58 20 96 5-6 8-13 8-22 8 24 12 48 12 76 0 30-18 50-48 50z";

export type FlameName = keyof typeof FLAMES;

/** A square as wide as the window, from whose lower edge flames shoot up once and die down. */
export function FlameBurst({ name, testID }: { name: FlameName; testID?: string }) {
  const { width } = useWindowDimensions();
  const progress = useSharedValue(0);

  useEffect(() => {
    progress.set(withTiming(1, { duration: BURST_MS, easing: Easing.linear }));
  }, [progress]);

  return (
    <View style={{ width, height: width }} testID={testID}>
      {TONGUES.map((tongue) => (
        <Tongue {...tongue} flames={FLAMES[name]} key={tongue.middle} progress={progress} side={width} />
      ))}
    </View>
  );
}

type TongueProps = (typeof TONGUES)[number] & {
  flames: (typeof FLAMES)[FlameName];
  progress: SharedValue<number>;
  side: number;
};

function Tongue({ middle, height, start, flames, progress, side }: TongueProps) {
  const flicker = useAnimatedStyle(() => {
    const age = interpolate(progress.get(), [start, start + TONGUE_LIFE], [0, 1], "clamp");
    const size = Math.sin(Math.PI * age ** 0.7);
    const wave = Math.sin(age * 22 + middle * 40);
    return {
      opacity: interpolate(age, [0, 0.05, 0.7, 1], [0, 0.95, 0.95, 0]),
      transform: [
        { rotate: `${wave * 3}deg` },
        { scaleX: (0.5 + size / 2) * (middle > 0.5 ? -1 : 1) },
        { scaleY: 0.05 + size * (0.9 + wave * 0.05) },
      ],
    };
  });
  const place = {
    left: (middle - TONGUE_WIDTH / 2) * side,
    width: TONGUE_WIDTH * side,
    height: height * flames.reach * side,
    transformOrigin: "bottom",
  };

  return (
    <Animated.View className="absolute bottom-0" style={[place, flicker]}>
      <Svg height="100%" preserveAspectRatio="none" viewBox="0 0 100 200" width="100%">
        <Path d={TONGUE} fill={flames.outer} />
        <Path d={TONGUE} fill={flames.middle} transform="matrix(-0.68 0 0 0.68 84 62)" />
        <Path d={TONGUE} fill={flames.core} transform="matrix(0.38 0 0 0.38 31 120)" />
      </Svg>
    </Animated.View>
  );
}
