/*
 * Stacks a picture, a gradient and an even black layer, in that order, since later siblings paint
 * over earlier ones. Without a source the two dark layers are still drawn.
 */
import { StyleSheet, View } from "react-native";
import { DownwardGradient } from "./DownwardGradient";
import { Picture } from "./Picture";
import type { PictureSource } from "./useOptimizedImageSource";

/** Fills its parent with a picture dark enough for white text. */
export function DarkenedPicture({ source }: { source: PictureSource | null }) {
  // Where the gradient is at its full 0.3, the picture keeps 0.7 × 0.5 = 0.35 of its light.
  return (
    <>
      {!!source && <Picture source={source} style={StyleSheet.absoluteFill} />}
      <DownwardGradient
        colors={["rgba(0,0,0,0)", "rgba(0,0,0,0.3)"]}
        locations={[0.15, 0.79]}
        style={StyleSheet.absoluteFill}
      />
      <View className="absolute inset-0 bg-black/50" />
    </>
  );
}
