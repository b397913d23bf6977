import { Image } from "expo-image";
import { type ComponentProps, useRef, useState } from "react";
import { StyleSheet, View } from "react-native";
import { withUniwind } from "uniwind";

const FADE_MS = 200;

const FIRST_PAUSE_MS = 5_000;

const StyledImage = withUniwind(Image);

/**
 * A picture that covers its box, fades in, and is kept in memory and on disk. One that fails is tried again, ever more
 * seldom: a phone leaves its dead spot, but a menu stays open all day.
 * A screen reader passes over one without a label.
 * Pass a remote one through `useOptimizedImageSource` first, or it comes in full size.
 */
export function Picture({ className, style, ...props }: ComponentProps<typeof StyledImage>) {
  const [failures, setFailures] = useState(0);
  const retry = useRef<ReturnType<typeof setTimeout>>(undefined);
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
      key={failures}
      accessibilityLabel=""
      cachePolicy="memory-disk"
      contentFit="cover"
      transition={FADE_MS}
      {...look}
      {...props}
      onError={(event) => {
        clearTimeout(retry.current);
        retry.current = setTimeout(() => setFailures(failures + 1), FIRST_PAUSE_MS * 2 ** failures);
        props.onError?.(event);
      }}
      onLoad={(event) => {
        // Android loads it by itself once the network is back. Drawn anew, it would blink.
        clearTimeout(retry.current);
        props.onLoad?.(event);
      }}
    />
  );
}
