import { useState } from "react";
import { useTimeout } from "@/hooks/useTimeout";
import { LottiePlayer, type LottiePlayerProps } from "./LottiePlayer";

type LottieAnimatorProps = Partial<Omit<LottiePlayerProps, "source">> & {
  animationDataFile: LottiePlayerProps["source"];
  /** Nothing is drawn for so long. */
  animationDelay?: number;
};

/** A vector animation. Its `style` gives it a width and a height. */
export function LottieAnimator({
  animationDataFile,
  animationDelay = 0,
  autoplay = true,
  loop = true,
  style,
}: LottieAnimatorProps) {
  const [isReady, setIsReady] = useState(false);
  useTimeout(() => setIsReady(true), animationDelay);
  return isReady && <LottiePlayer autoplay={autoplay} loop={loop} source={animationDataFile} style={style} />;
}
