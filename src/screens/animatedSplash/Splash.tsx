import { memo, useEffect, useState } from "react";
import { View } from "react-native";
import Animated, { cubicBezier } from "react-native-reanimated";
import noiseTexture from "@/assets/splash/noise-texture.webp";
import { ChevronPattern } from "@/components/ui/ChevronPattern";
import { Text } from "@/components/ui/Text";
import { useTimeout } from "@/hooks/useTimeout";
import { hideBootSplash } from "@/services/bootSplash";
import { NATIVE_LOGO_SCALE } from "@/services/updates";
import { ENTRANCE_MS, GalboMascot } from "./GalboMascot";
import { TaglineLine } from "./TaglineLine";

const TAGLINE = ["For the", "love of", "Zesta-Zesta"];
const TAGLINE_HEIGHT = 210;
/** The mascot's flames reach into the tagline. */
const TAGLINE_OVERLAP = 40;

const CENTRE_OFFSET = (TAGLINE_HEIGHT - TAGLINE_OVERLAP) / 2;

const NOISE_OPACITY = 0.5;

const ENTRANCE = { transitionDuration: ENTRANCE_MS, transitionTimingFunction: cubicBezier(0.2, 0, 0, 1) };
const FADE_OUT_MS = 400;

type SplashProps = {
  showUpdating?: boolean;
  isHiding?: boolean;
  /** Until it is true for the first time, the splash looks like the boot splash. */
  shouldAnimateEntrance?: boolean;
  onHideComplete?: () => void;
  testID?: string;
};

/** The scene of the app's start. Its motion runs beside the app's own work. */
export const Splash = memo(function Splash({
  showUpdating = false,
  isHiding = false,
  shouldAnimateEntrance = false,
  onHideComplete,
  testID = "splash-screen",
}: SplashProps) {
  const isHandedOver = useBootSplashHandOver();
  const [isVisible, setIsVisible] = useState(false);
  if (isHandedOver && shouldAnimateEntrance && !isVisible) setIsVisible(true);
  useTimeout(() => onHideComplete?.(), isHiding ? FADE_OUT_MS : undefined);

  return (
    <Animated.View
      className="absolute inset-0 z-[9999] items-center justify-center overflow-hidden bg-flame-grill-black"
      pointerEvents={isHiding ? "none" : "auto"}
      style={{
        opacity: isHiding ? 0 : 1,
        transitionProperty: "opacity",
        transitionDuration: FADE_OUT_MS,
        transitionTimingFunction: "ease-out",
      }}
      testID={testID}
    >
      <Scene isVisible={isVisible} showUpdating={showUpdating} />
    </Animated.View>
  );
});

type SceneProps = { isVisible: boolean; showUpdating: boolean };

const Scene = memo(function Scene({ isVisible, showUpdating }: SceneProps) {
  return (
    <>
      <Animated.Image
        className="absolute size-full"
        resizeMode="cover"
        source={noiseTexture}
        style={{ opacity: isVisible ? NOISE_OPACITY : 0, transitionProperty: "opacity", ...ENTRANCE }}
      />
      <View className="-rotate-3" style={{ height: TAGLINE_HEIGHT }}>
        {TAGLINE.map((text, index) => (
          <TaglineLine delay={260 + 90 * index} isVisible={isVisible} key={text} text={text} />
        ))}
      </View>
      <Animated.View
        style={{
          marginTop: -TAGLINE_OVERLAP,
          transform: isVisible
            ? [{ translateY: 0 }, { scale: 1 }]
            : [{ translateY: -CENTRE_OFFSET }, { scale: NATIVE_LOGO_SCALE }],
          transitionProperty: "transform",
          ...ENTRANCE,
        }}
      >
        <GalboMascot isHeartbeatEnabled={isVisible} />
      </Animated.View>
      {showUpdating && (
        <Text className="absolute bottom-[18%] w-full text-center font-ardels-hand text-[22px] text-fresh-white">
          Updating...
        </Text>
      )}
      <Animated.View
        className="absolute bottom-0 w-full"
        style={{
          opacity: isVisible ? 0.2 : 0,
          transitionProperty: "opacity",
          transitionDelay: 360,
          transitionDuration: 420,
          transitionTimingFunction: "ease-out",
        }}
      >
        <ChevronPattern color="#FAF7F5" />
      </Animated.View>
    </>
  );
});

/** Hides the boot splash once this one surely shows. True from then on. */
function useBootSplashHandOver(): boolean {
  const [isHandedOver, setIsHandedOver] = useState(false);
  useEffect(() => {
    const handOver = () => hideBootSplash().then(() => setIsHandedOver(true));
    let frame = requestAnimationFrame(() => {
      frame = requestAnimationFrame(handOver);
    });
    return () => cancelAnimationFrame(frame);
  }, []);
  return isHandedOver;
}
