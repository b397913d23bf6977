/*
 * Draws a promotion's picture at a fixed size, as a single button.
 */
import { Picture } from "./Picture";
import { Pressable } from "./Pressable";
import { type PictureSource, useOptimizedImageSource } from "./useOptimizedImageSource";

/**
 * Used both to ask for the source and to draw it, so the two can't drift apart.
 */
const SIZE = { width: 320, height: 400 };

type PosterTileProps = {
  imageSource: PictureSource;
  onPress?: () => void;
  /**
   * Null or empty falls back to "View promotion", as the tile has no text to be read out.
   */
  accessibilityLabel?: string | null;
  testID?: string;
};

/** A campaign's poster. */
export function PosterTile({ imageSource, onPress, accessibilityLabel, testID }: PosterTileProps) {
  const source = useOptimizedImageSource(imageSource, SIZE);
  return (
    <Pressable
      accessibilityLabel={accessibilityLabel || "View promotion"}
      accessibilityRole="button"
      className="self-center overflow-hidden rounded-[20px] bg-warm-white-3"
      onPress={() => onPress?.()}
      testID={testID}
    >
      <Picture contentPosition="right" source={source} style={SIZE} />
    </Pressable>
  );
}
