import lottie from "lottie-web/build/player/lottie_light";
import { useEffect, useRef } from "react";
import { View } from "react-native";
import type { LottiePlayerProps } from "./LottiePlayer";

/** The phone's library has a player for browsers too, but that one fetches its code from a foreign host. */
export function LottiePlayer({ source, autoplay, loop, style }: LottiePlayerProps) {
  const containerRef = useRef<HTMLDivElement>(null);

  useEffect(() => {
    const container = containerRef.current;
    if (!container) return;
    // The player writes into the data that it is given.
    const animation = lottie.loadAnimation({
      container,
      animationData: structuredClone(source),
      autoplay,
      loop,
    });
    return () => animation.destroy();
  }, [source, autoplay, loop]);

  return (
    <View style={style}>
      <div ref={containerRef} style={{ position: "absolute", inset: 0 }} />
    </View>
  );
}
