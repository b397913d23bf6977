import { View } from "react-native";
import { Text } from "./Text";

type DietaryTagsProps = {
  /** Codes, such as "VGO". */
  tags?: readonly string[];
  /** The others are counted. Without it, or with 0, all show. */
  maxVisible?: number;
};

export function DietaryTags({ tags = [], maxVisible }: DietaryTagsProps) {
  if (tags.length === 0) return null;
  const visible = maxVisible ? tags.slice(0, maxVisible) : tags;
  const hiddenCount = tags.length - visible.length;
  return (
    <View className="flex-row items-center gap-1">
      {visible.map((tag) => (
        <Text
          className="rounded bg-warm-white-3 px-1.5 py-0.5 text-center text-xs font-semibold leading-normal-1.35"
          // The row doesn't wrap: any larger, it would run into the next tile.
          growth="slight"
          key={tag}
        >
          {tag}
        </Text>
      ))}
      {hiddenCount > 0 && (
        <Text className="text-xs leading-normal-1.35 text-grey-70" growth="slight">
          +{hiddenCount}
        </Text>
      )}
    </View>
  );
}
