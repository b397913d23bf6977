/*
 * Draws a row that is a checkbox as a whole: the box, a title with its description, and a picture
 * or other content on the right. It keeps no state; the caller holds `checked` and changes it in
 * `onPress`.
 */
import type { ReactNode } from "react";
import { View } from "react-native";
import { CheckboxIndicator } from "./CheckboxIndicator";
import { Pressable } from "./Pressable";
import { Text } from "./Text";
import { Thumbnail } from "./Thumbnail";
import type { PictureSource } from "./useOptimizedImageSource";

type ImageCheckboxRowProps = {
  title: string;
  description: string;
  image?: PictureSource | null;
  /** In place of the picture. */
  rightContent?: ReactNode;
  checked?: boolean;
  onPress: () => void;
  showTopBorder?: boolean;
  testID?: string;
};

export function ImageCheckboxRow({
  title,
  description,
  image,
  rightContent,
  checked = false,
  onPress,
  showTopBorder = true,
  testID,
}: ImageCheckboxRowProps) {
  // The label joins title and description, so "Vegan" is read together with its note on traces.
  // `rightContent` gives way to the thumbnail only when null or undefined; passing false leaves
  // the right side empty.
  return (
    <Pressable
      accessibilityLabel={`${title}. ${description}`}
      accessibilityRole="checkbox"
      aria-checked={checked}
      className={`w-full flex-row items-start gap-3 py-4 ${showTopBorder ? "border-t border-warm-white-3" : ""}`}
      onPress={onPress}
      testID={testID}
    >
      {checked ? <CheckboxIndicator checked /> : <View className="size-6 rounded border-2 border-black" />}
      <View className="flex-1 gap-0.5">
        <Text className="text-base font-semibold leading-normal-1.4" testID={testID && `${testID}-title`}>
          {title}
        </Text>
        <Text className="text-sm text-grey-70" testID={testID && `${testID}-description`}>
          {description}
        </Text>
      </View>
      {rightContent ?? <Thumbnail image={image} testID={testID && `${testID}-image`} />}
    </Pressable>
  );
}
