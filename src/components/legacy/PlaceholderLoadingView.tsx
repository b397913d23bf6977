import { type ReactNode, useEffect, useId } from "react";
import Animated, {
  cancelAnimation,
  useAnimatedProps,
  useSharedValue,
  withRepeat,
  withTiming,
} from "react-native-reanimated";
import Svg, { ClipPath, Defs, G, LinearGradient, Rect, Stop } from "react-native-svg";
import { colors } from "./theme";

const SWEEP_MS = 1200;
/** At full strength the palette's `grey50` is as dark as a text. */
const OPACITY = 0.25;

const AnimatedRect = Animated.createAnimatedComponent(Rect);

type PlaceholderLoadingViewProps = {
  /** `Rect`s of react-native-svg, in the units of the view box. */
  children: ReactNode;
  height: number;
  isHalfWidth?: boolean;
  viewBoxWidth?: number;
  viewBoxHeight?: number;
};

/** Grey shapes where content is on its way, with a highlight that sweeps over them. */
export function PlaceholderLoadingView({
  children,
  height,
  isHalfWidth = false,
  viewBoxWidth = 200,
  viewBoxHeight = 200,
}: PlaceholderLoadingViewProps) {
  const id = useId();
  const sweep = useSharedValue(-1);
  const highlight = useAnimatedProps(() => ({ x: sweep.get() * viewBoxWidth }));
  const viewBox = { width: viewBoxWidth, height: viewBoxHeight };

  useEffect(() => {
    sweep.set(withRepeat(withTiming(1, { duration: SWEEP_MS }), -1));
    return () => cancelAnimation(sweep);
  }, [sweep]);

  return (
    <Svg
      aria-hidden
      height={height}
      viewBox={`0 0 ${viewBoxWidth} ${viewBoxHeight}`}
      width={isHalfWidth ? "50%" : "100%"}
    >
      <Defs>
        <ClipPath id={`${id}shapes`}>{children}</ClipPath>
        <LinearGradient id={`${id}highlight`}>
          <Stop offset={0} stopColor={colors.grey50} />
          <Stop offset={0.5} stopColor={colors.grey100} />
          <Stop offset={1} stopColor={colors.grey50} />
        </LinearGradient>
      </Defs>
      <G opacity={OPACITY} clipPath={`url(#${id}shapes)`}>
        <Rect fill={colors.grey50} {...viewBox} />
        <AnimatedRect animatedProps={highlight} fill={`url(#${id}highlight)`} {...viewBox} />
      </G>
    </Svg>
  );
}
