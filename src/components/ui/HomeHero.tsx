/*
 * Draws the top of the home screen: a video or picture, a headline between two gaps, an optional
 * carousel and a black curtain, painted in that order. Sizes come from the screen metrics through
 * the layout functions. Movement comes from one shared value, the sheet's position, which animated
 * styles read directly, so dragging the sheet needs no new render. The one exception is the video,
 * which is told through React state when the sheet has fully covered it.
 */
import type { VideoSource } from "expo-video";
import { memo, type ReactNode, useState } from "react";
import { View } from "react-native";
import Animated, {
  Extrapolation,
  interpolate,
  type SharedValue,
  useAnimatedReaction,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from "react-native-reanimated";
import { scheduleOnRN } from "react-native-worklets";
import { DownwardGradient } from "./DownwardGradient";
import {
  calculateGradientHeight,
  calculateHomeLayout,
  type HomeScreenMetrics,
  LAYOUT_CONSTANTS,
} from "./homeLayout";
import { Picture } from "./Picture";
import { SeamlessVideo } from "./SeamlessVideo";
import { ThreeLineHighlight } from "./ThreeLineHighlight";
import type { PictureSource } from "./useOptimizedImageSource";

/**
 * How long the video, together with its gradients, takes to appear once it can be shown.
 */
const VIDEO_FADE_MS = 600;
const FULL_SIZE = { width: "100%", height: "100%" } as const;

/**
 * Whatever the component doesn't take out by name ends up in `metrics` and goes to the layout
 * functions. A new prop that isn't a metric has to be taken out too.
 */
type HomeHeroProps = HomeScreenMetrics & {
  /** Wins over the picture. */
  backgroundVideo?: VideoSource;
  backgroundImage?: PictureSource | null;
  userName?: string | null;
  lines: string[];
  isAnimated?: boolean;
  /** The headline waits for this. */
  isReady?: boolean;
  /**
   * When it is missing, its bottom margin goes with it.
   */
  reorderCarousel?: ReactNode;
  /** Of what stands above the order-type picker, and pushes it down. */
  bannerHeight?: number;
  /** The home sheet's position: 0 at rest, 1 pulled up over the hero. */
  animatedIndex?: SharedValue<number> | null;
  testID?: string;
};

/** The top of the home tab, behind its sheet. Keep `lines` and `reorderCarousel` the same between draws. */
export const HomeHero = memo(function HomeHero({
  backgroundVideo,
  backgroundImage,
  userName,
  lines,
  isAnimated = true,
  isReady = true,
  reorderCarousel,
  bannerHeight = 0,
  animatedIndex,
  testID,
  ...metrics
}: HomeHeroProps) {
  // Runs before the layout is worked out and needs only the screen height; the returned styles are
  // for the headline and the carousel.
  const motion = useSheetMotion(animatedIndex, metrics.screenHeight);

  const layout = calculateHomeLayout(metrics);
  const { SHEET_OVERLAP, CAROUSEL_GAP } = LAYOUT_CONSTANTS;

  // While `isReady` is false the content view stays in place but empty. As it takes up the free
  // height, the carousel stands at the bottom from the start and doesn't jump when the headline
  // arrives.
  return (
    <View
      className="absolute inset-x-0 bg-flame-grill-black"
      style={{
        top: layout.heroContainerTop,
        height: layout.heroContainerHeight,
        paddingTop: layout.contentTopOffset + bannerHeight,
        paddingBottom: SHEET_OVERLAP,
      }}
      testID={testID}
    >
      <Background
        animatedIndex={animatedIndex}
        gradientHeight={calculateGradientHeight({ ...metrics, ...layout })}
        image={backgroundImage}
        screenHeight={metrics.screenHeight}
        video={backgroundVideo}
      />
      <Animated.View className="flex-1 items-center px-4" style={motion.content}>
        {isReady && (
          <>
            <HeadlineGap height={layout.idealTopGap} />
            <View className="max-w-full">
              <ThreeLineHighlight
                eyebrow={userName ? `Ola ${userName}` : "Ola"}
                isAnimated={isAnimated}
                lines={lines}
                testID={testID && `${testID}-highlight`}
              />
            </View>
            <HeadlineGap height={layout.idealBottomGap} />
          </>
        )}
      </Animated.View>
      {!!reorderCarousel && (
        <Animated.View style={[{ marginBottom: CAROUSEL_GAP }, motion.carousel]}>
          {reorderCarousel}
        </Animated.View>
      )}
      <Curtain animatedIndex={animatedIndex} />
    </View>
  );
});

/** Where room is short, the gaps above and below the headline shrink alike. */
function HeadlineGap({ height }: { height: number }) {
  // The height is a flex basis, not a fixed height, so it can give way. Two gaps of 60 and 40 that
  // are 20 short lose 12 and 8, in proportion to their size.
  return <View style={{ flexBasis: height, flexShrink: 1 }} />;
}

/**
 * Without a shared value the position counts as 0, so both styles stay at rest.
 */
function useSheetMotion(animatedIndex: HomeHeroProps["animatedIndex"], screenHeight: number) {
  // Moves the headline up by a fifth of the screen height over the sheet's full way: on a screen
  // 800 high, position 0.5 gives -80.
  const content = useAnimatedStyle(() => ({
    transform: [{ translateY: -0.2 * screenHeight * (animatedIndex?.get() ?? 0) }],
  }));
  // The carousel is gone after the first 15% of the way. At 0.075 its opacity is 0.5 and its scale
  // 0.99; from 0.15 on the clamp holds them at 0 and 0.98.
  const carousel = useAnimatedStyle(() => {
    const opacity = interpolate(animatedIndex?.get() ?? 0, [0, 0.15], [1, 0], Extrapolation.CLAMP);
    return { opacity, transform: [{ scale: interpolate(opacity, [1, 0], [1, 0.98]) }] };
  });
  return { content, carousel };
}

type BackgroundProps = Pick<HomeHeroProps, "animatedIndex" | "screenHeight"> & {
  gradientHeight: number;
  image: HomeHeroProps["backgroundImage"];
  video: HomeHeroProps["backgroundVideo"];
};

/**
 * Memoised, so a new headline or carousel alone doesn't draw the background again.
 */
const Background = memo(function Background({
  animatedIndex,
  gradientHeight,
  image,
  screenHeight,
  video,
}: BackgroundProps) {
  // Climbs faster than the headline, by 0.3 of the screen height against 0.2. Positions below 0
  // count as 0, so the picture never slides down and bares the top edge.
  const motion = useAnimatedStyle(() => ({
    transform: [{ translateY: -0.3 * screenHeight * Math.max(0, animatedIndex?.get() ?? 0) }],
  }));
  // Made once for both cases. With a video they are its children and fade in with it; with a
  // picture, or with neither, they show at once.
  const gradients = <Gradients height={gradientHeight} />;
  return (
    <Animated.View aria-hidden className="absolute inset-0" pointerEvents="none" style={motion}>
      {video ? (
        <FadingVideo animatedIndex={animatedIndex} source={video}>
          {gradients}
        </FadingVideo>
      ) : (
        <>
          {!!image && <Picture source={image} style={FULL_SIZE} transition={0} />}
          {gradients}
        </>
      )}
    </Animated.View>
  );
});

/** Closes over the hero as the sheet reaches its upper position. */
const Curtain = memo(function Curtain({ animatedIndex }: Pick<HomeHeroProps, "animatedIndex">) {
  // Starts late: clear up to 0.8, half black at 0.9, fully black from 1. Touches pass through it
  // at any opacity.
  const motion = useAnimatedStyle(() => ({
    opacity: interpolate(animatedIndex?.get() ?? 0, [0.8, 1], [0, 1], Extrapolation.CLAMP),
  }));
  return (
    <Animated.View className="absolute inset-0 bg-flame-grill-black" pointerEvents="none" style={motion} />
  );
});

type FadingVideoProps = Pick<HomeHeroProps, "animatedIndex"> & { source: VideoSource; children: ReactNode };

/** Black until the first frame is there. It rests behind the closed curtain. */
function FadingVideo({ source, animatedIndex, children }: FadingVideoProps) {
  // Kept as a shared value so that the fade runs without rendering the video again.
  const opacity = useSharedValue(0);
  const fade = useAnimatedStyle(() => ({ opacity: opacity.get() }));
  // Turns true only when the position reaches 1, the same point at which the curtain is fully
  // black.
  const [isCovered, setIsCovered] = useState(false);

  useAnimatedReaction(
    () => (animatedIndex?.get() ?? 0) >= 1,
    (isClosed, wasClosed) => {
      // The reaction runs on the UI thread, so the React state has to be set through
      // `scheduleOnRN`. Comparing with the last result keeps this to the moments when the position
      // crosses 1, not every frame of a drag.
      if (isClosed !== wasClosed) scheduleOnRN(setIsCovered, isClosed);
    },
  );

  return (
    <Animated.View className="absolute inset-0" style={fade}>
      <SeamlessVideo
        isCovered={isCovered}
        onReadyForDisplay={() => opacity.set(withTiming(1, { duration: VIDEO_FADE_MS }))}
        source={source}
        style={FULL_SIZE}
      />
      {children}
    </Animated.View>
  );
}

/**
 * Two bands of equal height, one darkening the top edge and one the bottom. They overlap when the
 * height is more than half of the hero's.
 */
function Gradients({ height }: { height: number }) {
  // `as const` keeps "absolute" and "100%" as literal types, which the style type asks for.
  const band = { position: "absolute", width: "100%", height } as const;
  return (
    <>
      <DownwardGradient
        colors={["rgba(0,0,0,0.9)", "rgba(0,0,0,0)"]}
        locations={[0.051, 0.72]}
        style={[band, { top: 0 }]}
      />
      <DownwardGradient
        colors={["rgba(0,0,0,0)", "rgba(0,0,0,1)"]}
        locations={[0.3167, 0.837]}
        style={[band, { bottom: 0 }]}
      />
    </>
  );
}
