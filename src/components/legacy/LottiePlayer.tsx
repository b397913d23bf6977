/*
 * Plays an animation with lottie-react-native, whose `autoPlay` is spelled differently; the other
 * props pass straight through.
 */
import LottieView, { type AnimationObject } from "lottie-react-native";
import type { StyleProp, ViewStyle } from "react-native";

export type LottiePlayerProps = {
  source: AnimationObject;
  autoplay: boolean;
  loop: boolean;
  style?: StyleProp<ViewStyle>;
};

export function LottiePlayer({ autoplay, ...props }: LottiePlayerProps) {
  return <LottieView autoPlay={autoplay} {...props} />;
}
