import { Picture } from "./Picture";
import { type PictureSource, useOptimizedImageSource } from "./useOptimizedImageSource";

const SIZE = { width: 64, height: 64 };

/** The picture at the end of a row. One that fails to load leaves its square empty. */
export function Thumbnail({ image, testID }: { image?: PictureSource | null; testID?: string }) {
  const source = useOptimizedImageSource(image, SIZE);
  if (!source) return null;
  return <Picture className="size-16 rounded-lg" source={source} testID={testID} />;
}
