/*
 * Puts a picture at the right end of an InputListItem by passing it as the child. A string is
 * wrapped as a uri; other sources go to Picture unchanged.
 */
import { Picture } from "@/components/ui/Picture";
import type { PictureSource } from "@/components/ui/useOptimizedImageSource";
import { InputListItem, type InputListItemProps } from "./InputListItem";

export function InputListItemWithImage({ image, ...row }: InputListItemProps & { image: PictureSource }) {
  return (
    <InputListItem {...row}>
      <Picture
        className="ml-auto h-[60px] w-[75px]"
        source={typeof image === "string" ? { uri: image } : image}
      />
    </InputListItem>
  );
}
