import { useState } from "react";
import { View } from "react-native";
import { colors } from "@/constants";
import { chosenState } from "./chosenState";
import { icons } from "./icons";
import { Picture } from "./Picture";
import { PlaceholderImage } from "./PlaceholderImage";
import { Pressable } from "./Pressable";
import { type Tag, TagPill } from "./TagPill";
import { Text } from "./Text";
import { type PictureSource, useOptimizedImageSource } from "./useOptimizedImageSource";

const PICTURE_SIZE = { width: 124, height: 124 };

type TileSelectProps = {
  name: string;
  price?: string | null;
  calories?: string | null;
  imageSource?: PictureSource | null;
  isAvailable?: boolean;
  /** Why it shouldn't be chosen; one that can't be is sold out, unless this says otherwise. */
  obstacle?: string | null;
  isSelected?: boolean;
  onPress: () => void;
  tags?: readonly Tag[];
  testID?: string;
};

/** An option that is chosen by its picture, such as a side. */
export function TileSelect({
  name,
  price,
  calories,
  imageSource,
  isAvailable = true,
  obstacle = isAvailable ? null : "Sold Out",
  isSelected = false,
  onPress,
  tags,
  testID,
}: TileSelectProps) {
  const source = useOptimizedImageSource(imageSource, PICTURE_SIZE);
  const [hasFailed, setHasFailed] = useState(false);
  const spoken = [name, price, calories, obstacle?.toLowerCase(), isSelected && "selected"];
  const greyed = isAvailable ? "" : "text-grey-30";

  return (
    <Pressable
      accessibilityLabel={spoken.filter(Boolean).join(", ")}
      accessibilityRole="button"
      {...chosenState(isSelected)}
      className="w-[124px]"
      disabled={!isAvailable}
      onPress={onPress}
      testID={testID}
    >
      <View className="mb-2 overflow-hidden rounded-2xl" style={PICTURE_SIZE}>
        {(!source || hasFailed) && (
          <View className="absolute inset-0">
            <PlaceholderImage />
          </View>
        )}
        {source && (
          <Picture
            className={`size-full ${isAvailable ? "" : "opacity-60"}`}
            onError={() => setHasFailed(true)}
            onLoad={() => setHasFailed(false)}
            source={source}
          />
        )}
        {isAvailable && isSelected && <SelectionFrame />}
        {!isAvailable && <View className="absolute inset-0 bg-grey-30 opacity-60" />}
        <View className="absolute right-[5px] bottom-[5px] left-[5px] flex-row flex-wrap-reverse gap-1">
          {!!obstacle && (
            <View className="min-h-[22px] max-w-full justify-center rounded-full bg-grey-60 px-2">
              <Text className="text-sm font-semibold text-fresh-white">{obstacle}</Text>
            </View>
          )}
          {tags?.map(({ label }) => (
            <TagPill key={label} label={label} />
          ))}
        </View>
      </View>
      <Text
        className={`text-lg font-semibold leading-tight-1.2 ${greyed}`}
        numberOfLines={2}
        testID={testID && `${testID}-name`}
      >
        {name}
      </Text>
      {!!(price || calories) && (
        <View className="flex-row flex-wrap items-baseline gap-x-1.5">
          {!!price && (
            <Text className={`text-base ${greyed}`} testID={testID && `${testID}-price`}>
              {price}
            </Text>
          )}
          {!!calories && (
            <Text className={`text-base ${greyed || "text-grey-70"}`} testID={testID && `${testID}-calories`}>
              {calories}
            </Text>
          )}
        </View>
      )}
    </Pressable>
  );
}

function SelectionFrame() {
  return (
    <>
      <View className="pointer-events-none absolute inset-0 rounded-2xl border-2 border-black" />
      <View className="absolute top-2.5 right-2.5 size-6 items-center justify-center rounded-full bg-black">
        <icons.tick fill={colors.white} height={16} width={16} />
      </View>
    </>
  );
}
