import { useMemo } from "react";
import { getOptimizedImageUri, type ImageSize } from "./getOptimizedImageUri";

/** An address, or the number of a picture that is packaged with the app. */
export type PictureSource = string | number | { uri?: string };

/** What to hand to `Picture` for a box of this size; null when there is nothing to draw. */
export function useOptimizedImageSource(
  source: PictureSource | null | undefined,
  { width, height }: ImageSize,
): Exclude<PictureSource, string> | null {
  return useMemo(() => {
    if (typeof source === "number") return source;
    if (!source) return null;
    const record = typeof source === "string" ? { uri: source } : source;
    return record.uri ? { uri: getOptimizedImageUri(record.uri, { width, height }) } : record;
  }, [source, width, height]);
}
