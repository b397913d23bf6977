/*
 * Adds a thumbnail at the right end of a `ListSelect` row and passes everything else through.
 */
import { ListSelect, type ListSelectProps } from "./ListSelect";
import { Thumbnail } from "./Thumbnail";
import type { PictureSource } from "./useOptimizedImageSource";

/**
 * Leaves out `rightContent`, whose place the thumbnail takes, along with the side text and the
 * tags.
 */
type ListSelectWithImageProps = Omit<ListSelectProps, "rightText" | "rightContent" | "tags"> & {
  image: PictureSource | null | undefined;
};

export function ListSelectWithImage({ image, ...row }: ListSelectWithImageProps) {
  return (
    <ListSelect
      {...row}
      rightContent={<Thumbnail image={image} testID={row.testID && `${row.testID}-image`} />}
    />
  );
}
