import { memo, type RefObject, useLayoutEffect, useRef, useState } from "react";
import { useWindowDimensions, View } from "react-native";
import { colors } from "@/constants";
import { calculateGridTileWidth } from "./calculateGridTileWidth";
import { DietaryTags } from "./DietaryTags";
import { icons } from "./icons";
import { Picture } from "./Picture";
import { PlaceholderImage } from "./PlaceholderImage";
import { Pressable } from "./Pressable";
import { QuantityCircle } from "./QuantityCircle";
import { Text } from "./Text";
import { type PictureSource, useOptimizedImageSource } from "./useOptimizedImageSource";

const CAROUSEL_TILE_WIDTH = 124;

const SIZES = {
  default: { heightToWidth: 1.25, nameSize: "text-[17px]", maxTags: 3 },
  square: { heightToWidth: 1, nameSize: "text-[17px]", maxTags: 3 },
  carousel: { heightToWidth: 1.25, nameSize: "text-[16px]", maxTags: 2 },
};

const ROUND_BUTTON = "absolute bottom-3 size-10 items-center justify-center rounded-full bg-fresh-white";

type Content = {
  name: string;
  price?: string | null;
  /** Shows only beside a price. */
  calories?: string | null;
  dietaryTags?: readonly string[];
  /** "" draws the placeholder. Without any, the box stays empty: for measuring a row without loading its pictures. */
  imageSource?: PictureSource | null;
  size?: keyof typeof SIZES;
  isAvailable?: boolean;
  isNew?: boolean;
  /** The part of the picture that is never cropped. */
  contentPosition?: "center" | "top" | "right" | "bottom" | "left";
  quantity?: number;
  testID?: string;
};

type Callbacks = {
  onPress?: () => void;
  /** With it, the tile has an add button. */
  onAdd?: () => void;
  /** With it, the tile has a remove button too while `quantity` is above 0. */
  onRemove?: () => void;
};

/**
 * A product of the menu. Hundreds stand in one list, so a tile is drawn again only when what it shows has changed.
 * A press still reaches the callback that was passed last.
 */
export function FoodTile({ onPress, onAdd, onRemove, imageSource, ...content }: Content & Callbacks) {
  const callbacks = useRef<Callbacks>({});
  useLayoutEffect(() => {
    callbacks.current = { onPress, onAdd, onRemove };
  });
  return (
    <Tile
      {...content}
      callbacks={callbacks}
      canAdd={!!onAdd}
      canPress={!!onPress}
      canRemove={!!onRemove}
      imageSource={imageSource && typeof imageSource === "object" ? (imageSource.uri ?? "") : imageSource}
    />
  );
}

type TileProps = Content & {
  callbacks: RefObject<Callbacks>;
  canPress: boolean;
  canAdd: boolean;
  canRemove: boolean;
};

const Tile = memo(function Tile({
  name,
  price,
  calories,
  dietaryTags,
  imageSource = null,
  size = "default",
  isAvailable = true,
  isNew = false,
  contentPosition = "center",
  quantity = 0,
  testID,
  callbacks,
  canPress,
  canAdd,
  canRemove,
}: TileProps) {
  const { heightToWidth, nameSize, maxTags } = SIZES[size];
  const gridWidth = calculateGridTileWidth(useWindowDimensions().width);
  const width = size === "carousel" ? CAROUSEL_TILE_WIDTH : gridWidth;
  const box = { width, height: width * heightToWidth };
  const source = useOptimizedImageSource(imageSource, box);
  const [hasFailed, setHasFailed] = useState(false);

  const hasPicture = imageSource !== null;
  const isOnOffer = hasPicture && isAvailable;
  const dimmed = isAvailable ? "" : "opacity-30";
  const greyed = isAvailable ? "" : "text-grey-30";

  const tile = (
    <View className="gap-1" style={{ width }} testID={testID}>
      <View className="mb-1 overflow-hidden rounded-3xl" style={box}>
        {hasPicture && (!source || hasFailed) && (
          <View className={`absolute inset-0 ${dimmed}`}>
            <PlaceholderImage />
          </View>
        )}
        {source && (
          <Picture
            className={`size-full ${dimmed}`}
            contentPosition={contentPosition}
            onError={() => setHasFailed(true)}
            onLoad={() => setHasFailed(false)}
            recyclingKey={String(imageSource)}
            source={source}
          />
        )}
        {hasPicture && !isAvailable && <SoldOutChip />}
        {isOnOffer && isNew && <NewChip />}
        {isOnOffer && quantity > 0 && <ChosenMark quantity={quantity} testID={testID} />}
        {isOnOffer && canAdd && canRemove && quantity > 0 && (
          <Pressable
            accessibilityLabel={`Remove ${name} from order`}
            accessibilityRole="button"
            className={`right-14 ${ROUND_BUTTON}`}
            hitSlop={4}
            onPress={() => callbacks.current.onRemove?.()}
            testID={testID && `${testID}-remove-button`}
          >
            <icons.minus fill={colors.black} height={20} width={20} />
          </Pressable>
        )}
        {isOnOffer && canAdd && (
          <Pressable
            accessibilityLabel={`Add ${name} to order`}
            accessibilityRole="button"
            className={`right-2 ${ROUND_BUTTON}`}
            hitSlop={4}
            onPress={() => callbacks.current.onAdd?.()}
            testID={testID && `${testID}-add-button`}
          >
            <icons.add fill={colors.black} height={20} width={20} />
          </Pressable>
        )}
      </View>
      <Text
        className={`font-semibold leading-tight-1.2 ${nameSize} ${greyed}`}
        // Larger, names that begin alike would be cut to the same two lines.
        growth="moderate"
        numberOfLines={2}
      >
        {name}
      </Text>
      {!!price && (
        <View className="flex-row flex-wrap items-baseline gap-x-2">
          <Text className={`text-base ${greyed}`}>{price}</Text>
          {!!calories && <Text className={`text-sm ${greyed || "text-grey-70"}`}>{calories}</Text>}
        </View>
      )}
      {isAvailable && <DietaryTags maxVisible={maxTags} tags={dietaryTags} />}
    </View>
  );

  if (!canPress) return tile;
  return (
    <Pressable
      // A button can't hold the add button.
      accessibilityRole={canAdd ? undefined : "button"}
      disabled={!isAvailable}
      onPress={() => callbacks.current.onPress?.()}
      style={{ width }}
      testID={testID && `${testID}-pressable`}
    >
      {tile}
    </Pressable>
  );
}, showsTheSame);

/** Callers make the list of tags anew at every drawing, so its contents count. */
function showsTheSame(before: TileProps, after: TileProps): boolean {
  const earlier: Record<string, unknown> = before;
  const later: Record<string, unknown> = after;
  return Object.keys({ ...before, ...after }).every((key) =>
    key === "dietaryTags"
      ? before.dietaryTags?.join() === after.dietaryTags?.join()
      : earlier[key] === later[key],
  );
}

function NewChip() {
  return (
    <Text className="absolute top-4 left-4 rounded-full bg-primary-red px-2 py-1 text-xs font-semibold uppercase text-fresh-white">
      New
    </Text>
  );
}

function SoldOutChip() {
  return (
    <Text className="absolute bottom-4 left-4 rounded-full bg-grey-60 px-2.5 py-1 text-sm font-semibold text-fresh-white">
      Sold Out
    </Text>
  );
}

function ChosenMark({ quantity, testID }: { quantity: number; testID?: string }) {
  return (
    <>
      <View className="pointer-events-none absolute inset-0 rounded-3xl border-[3px] border-black" />
      <View className="absolute top-4 right-4">
        <QuantityCircle quantity={quantity} testID={testID && `${testID}-quantity-badge`} />
      </View>
    </>
  );
}
