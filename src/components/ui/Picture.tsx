import { Image } from "expo-image";
import type { ComponentProps } from "react";
import { withUniwind } from "uniwind";

const FADE_MS = 200;

const StyledImage = withUniwind(Image);

/**
 * A picture that covers its box, fades in, and is kept in memory and on disk.
 * Pass a remote one through `useOptimizedImageSource` first, or it comes in full size.
 */
export function Picture(props: ComponentProps<typeof StyledImage>) {
  return <StyledImage cachePolicy="memory-disk" contentFit="cover" transition={FADE_MS} {...props} />;
}
