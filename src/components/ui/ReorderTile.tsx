import { ActivityIndicator, View } from "react-native";
import { colors } from "@/constants";
import { Picture } from "./Picture";
import { Pressable } from "./Pressable";
import { Text } from "./Text";
import { type PictureSource, useOptimizedImageSource } from "./useOptimizedImageSource";

export const REORDER_TILE_WIDTH = 227;

const IMAGE_SIZE = { width: 60, height: 71 };

type ReorderTileProps = {
  imageSource: PictureSource;
  productName: string;
  /** How many more items the order had. */
  additionalItems?: number;
  /** As it is shown: "2 weeks ago". */
  timestamp: string;
  /** Shows a spinner on the picture, and takes no press. */
  loading?: boolean;
  onPress?: () => void;
  testID?: string;
};

/** A past order on the home hero. */
export function ReorderTile({
  imageSource,
  productName,
  additionalItems = 0,
  timestamp,
  loading = false,
  onPress,
  testID,
}: ReorderTileProps) {
  const source = useOptimizedImageSource(imageSource, IMAGE_SIZE);
  return (
    <Pressable
      accessibilityHint="Reorder"
      accessibilityRole="button"
      aria-busy={loading}
      className="flex-row gap-[13px] overflow-hidden rounded-[14px] border border-white/20 p-2"
      disabled={loading}
      onPress={() => onPress?.()}
      style={{ width: REORDER_TILE_WIDTH }}
      testID={testID}
    >
      <View>
        <Picture className="h-[71px] w-[60px] rounded-[9px]" source={source} />
        {loading && (
          <View className="absolute inset-0 justify-center rounded-[9px] bg-black/50">
            <ActivityIndicator color={colors.white} size="small" />
          </View>
        )}
      </View>
      <View className="flex-1 justify-between py-0.5">
        <Text
          className="text-sm font-semibold text-fresh-white"
          // A higher tile would leave a small phone no room for the greeting above.
          growth="slight"
          numberOfLines={2}
        >
          {productName}
          {additionalItems > 0 && <Text className="font-normal">{` + ${additionalItems} more`}</Text>}
        </Text>
        <Text className="text-xs text-grey-40" growth="slight">
          {timestamp}
        </Text>
      </View>
    </Pressable>
  );
}
