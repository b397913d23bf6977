import { View } from "react-native";
import { Picture } from "../Picture";
import type { PictureSource } from "../useOptimizedImageSource";
import type { Drawing } from "./drawing";
import { toDimension } from "./toDimension";

/** Lets a bitmap stand among the vector icons. It keeps its own colours. */
export function createPngIcon(source: PictureSource): Drawing {
  return function PngIcon({ width = 24, height = 24, style, fill, stroke, color, ...props }) {
    return (
      <View style={[{ width: toDimension(width), height: toDimension(height) }, style]} {...props}>
        <Picture className="size-full" contentFit="contain" source={source} transition={0} />
      </View>
    );
  };
}
