/*
 * Draws a logo in a fixed box, 50 by 38, from either a drawing component or a picture.
 */
import { View } from "react-native";
import type { Drawing } from "./icons";
import { Picture } from "./Picture";
import { type PictureSource, useOptimizedImageSource } from "./useOptimizedImageSource";

const SIZE = { width: 50, height: 38 };

/** One of the icons, or a picture. */
export type LogoSource = Drawing | PictureSource;

/** Takes no room without a source. */
export function LoyaltyTileLogo({ source: Logo }: { source: LogoSource | null | undefined }) {
  // Drawings are told from pictures by being functions.
  const isDrawing = typeof Logo === "function";
  // A hook, so it has to run before the early return below. A drawing passes null here.
  const picture = useOptimizedImageSource(isDrawing ? null : Logo, SIZE);
  if (!Logo) return null;
  return (
    <View style={SIZE}>
      {isDrawing ? <Logo {...SIZE} /> : <Picture contentFit="contain" source={picture} style={SIZE} />}
    </View>
  );
}
