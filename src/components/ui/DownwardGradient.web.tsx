import { View, type ViewStyle } from "react-native";
import type { DownwardGradientProps } from "./DownwardGradient";

/** Expo's gradient measures itself there: before that, and on each covered page, it runs sideways. */
export function DownwardGradient({ colors, locations, style }: DownwardGradientProps) {
  const stops = colors.map((color, index) =>
    locations ? `${color} ${(locations[index] ?? 1) * 100}%` : color,
  );
  const background = { backgroundImage: `linear-gradient(${stops.join(", ")})` } as ViewStyle;
  return <View style={[style, background]} />;
}
