import { View } from "react-native";
import { Picture } from "../Picture";
import type { PictureSource } from "../useOptimizedImageSource";
import type { Drawing } from "./drawing";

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

/** A vector takes "20px" too; a view only numbers and percentages. */
function toDimension(length: number | string): number | `${number}%` {
  if (typeof length === "number") return length;
  const amount = Number.parseFloat(length);
  return length.endsWith("%") ? `${amount}%` : amount;
}
