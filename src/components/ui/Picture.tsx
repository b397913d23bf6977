import { Image } from "expo-image";
import type { ComponentProps } from "react";
import { StyleSheet, View } from "react-native";
import { withUniwind } from "uniwind";

const FADE_MS = 200;

const StyledImage = withUniwind(Image);

/**
 * A picture that covers its box, fades in, and is kept in memory and on disk.
 * A screen reader passes over one without a label.
 * Pass a remote one through `useOptimizedImageSource` first, or it comes in full size.
 */
export function Picture({ className, style, ...props }: ComponentProps<typeof StyledImage>) {
  // In a browser the image view merges classes and a style into one record that is neither.
  if (className && style) {
    return (
      <View className={`overflow-hidden ${className}`} style={style}>
        <Picture style={StyleSheet.absoluteFill} {...props} />
      </View>
    );
  }
  const look = className ? { className } : { style };
  return (
    <StyledImage
      accessibilityLabel=""
      cachePolicy="memory-disk"
      contentFit="cover"
      transition={FADE_MS}
      {...look}
      {...props}
    />
  );
}
