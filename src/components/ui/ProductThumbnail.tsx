import { View } from "react-native";
import { Picture } from "./Picture";
import { PlaceholderImage } from "./PlaceholderImage";
import { type PictureSource, useOptimizedImageSource } from "./useOptimizedImageSource";

type ProductThumbnailProps = {
  image: PictureSource | null | undefined;
  size: number;
  /** Its corners and its ground. */
  className: string;
  testIDs?: { box?: string; image?: string; placeholder?: string };
};

/** The small square picture at the start of a row, or the placeholder where there is none. */
export function ProductThumbnail({ image, size, className, testIDs }: ProductThumbnailProps) {
  const square = { width: size, height: size };
  const source = useOptimizedImageSource(image, square);
  return (
    <View className={`overflow-hidden ${className}`} style={square} testID={testIDs?.box}>
      {source ? (
        <Picture source={source} style={square} testID={testIDs?.image} />
      ) : (
        <View style={square} testID={testIDs?.placeholder}>
          <PlaceholderImage />
        </View>
      )}
    </View>
  );
}
