/*
 * Draws a product's picture with its name, price and further texts below. Optional parts leave no
 * gap when they are missing, and the description is cut to two lines until its toggle is pressed.
 * The picture fades into black at its foot, where the texts are pulled up over it.
 */
import { type ComponentProps, useState } from "react";
import { useWindowDimensions, View } from "react-native";
import { colors } from "@/constants";
import { truncateToTwoDp } from "@/formatters";
import { DaypartWarning } from "./DaypartWarning";
import { DownwardGradient } from "./DownwardGradient";
import { icons } from "./icons";
import { Picture } from "./Picture";
import { Pressable } from "./Pressable";
import { Text } from "./Text";
import { type PictureSource, useOptimizedImageSource } from "./useOptimizedImageSource";

/**
 * Both the height drawn and the height asked of the image source.
 */
const PICTURE_HEIGHT = 408;

type ProductDetailsProps = Pick<ComponentProps<typeof DaypartWarning>, "daypart" | "timezone"> & {
  name: string;
  price: string;
  calories?: string | null;
  disclaimer?: string | null;
  description?: string | null;
  imageSource?: PictureSource | null;
  /**
   * Null, missing and 0 all leave out the badge.
   */
  earnPoints?: number | null;
  /** Without the toggle, a description stays as it starts. */
  isExpandable?: boolean;
  defaultExpanded?: boolean;
  testID?: string;
};

/** The top of the product sheet. Its texts are white: it stands on black. */
export function ProductDetails({
  name,
  price,
  calories,
  disclaimer,
  description,
  imageSource,
  earnPoints,
  daypart,
  timezone = null,
  isExpandable = true,
  defaultExpanded = false,
  testID,
}: ProductDetailsProps) {
  // `defaultExpanded` counts only at mounting. A later change of the prop doesn't fold or unfold
  // the text.
  const [isExpanded, setIsExpanded] = useState(defaultExpanded);
  // With the testID "sheet" the price gets "sheet-price". Without one the parts get none either,
  // instead of "undefined-price".
  const idOf = (part: string) => testID && `${testID}-${part}`;

  // The negative margin lifts the texts 23 pixels over the foot of the picture. The toggle brings
  // its own space below, so the block adds its padding only where there is no toggle, which
  // includes an empty description. The `!!` before the texts turns an empty string into false,
  // since React Native wants strings inside a Text.
  return (
    <View testID={testID}>
      <ProductPicture earnPoints={earnPoints} imageSource={imageSource} />
      <View className={`-mt-[23px] px-5 ${description && isExpandable ? "" : "pb-9"}`}>
        {daypart && (
          <View className="mb-3">
            <DaypartWarning daypart={daypart} theme="dark" timezone={timezone} />
          </View>
        )}
        <Text
          accessibilityRole="header"
          className="font-ardels-hand text-[38px] leading-[39.6px] text-fresh-white"
          testID={idOf("name")}
        >
          {name}
        </Text>
        <View className="mt-5 flex-row flex-wrap items-baseline">
          <Text className="text-lg font-medium leading-[23.4px] text-fresh-white" testID={idOf("price")}>
            {price}
          </Text>
          {!!calories && (
            <>
              <Text className="mx-1 text-lg leading-[23.4px] text-grey-40" testID={idOf("separator")}>
                /
              </Text>
              <Text className="text-lg leading-[23.4px] text-fresh-white" testID={idOf("calories")}>
                {calories}
              </Text>
            </>
          )}
        </View>
        {!!disclaimer && (
          <Text className="mt-6 text-sm leading-relaxed-1.5 text-grey-40" testID={idOf("disclaimer")}>
            {disclaimer}
          </Text>
        )}
        {!!description && (
          <Text
            className="mt-2.5 text-base leading-relaxed-1.5 text-fresh-white"
            numberOfLines={isExpanded ? undefined : 2}
            testID={idOf("description")}
          >
            {description}
          </Text>
        )}
        {!!description && isExpandable && (
          <Pressable
            accessibilityLabel={isExpanded ? "Show less" : "Show more"}
            accessibilityRole="button"
            aria-expanded={isExpanded}
            className="items-center pt-2.5 pb-[34px]"
            onPress={() => setIsExpanded((wasExpanded) => !wasExpanded)}
            testID={idOf("toggle")}
          >
            <View style={{ transform: [{ rotate: isExpanded ? "180deg" : "0deg" }] }}>
              <icons.keyboardArrowDown fill={colors.white} height={24} width={24} />
            </View>
          </Pressable>
        )}
      </View>
    </View>
  );
}

function ProductPicture({
  imageSource,
  earnPoints,
}: Pick<ProductDetailsProps, "imageSource" | "earnPoints">) {
  // The picture is asked for at the window's full width, so a resize or a turn of the device leads
  // to a new size.
  const { width } = useWindowDimensions();
  const source = useOptimizedImageSource(imageSource, { width, height: PICTURE_HEIGHT });
  // The box keeps its height and its black without a source, so the texts don't jump when a
  // picture is missing. The order matters: the gradient lies over the picture and the badge over
  // both. `!!earnPoints` keeps a 0 from being drawn as a bare number outside a Text.
  return (
    <View className="overflow-hidden rounded-t-3xl bg-black" style={{ height: PICTURE_HEIGHT }}>
      {!!source && <Picture className="size-full" source={source} />}
      <DownwardGradient
        colors={["transparent", colors.black]}
        style={{ position: "absolute", right: 0, bottom: 0, left: 0, height: 188 }}
      />
      {!!earnPoints && (
        <View className="absolute top-[21px] left-5 flex-row items-center gap-2 rounded-lg bg-black px-3 py-2">
          <icons.duredorivuLogoMini height={16} width={21} />
          <Text className="text-sm text-fresh-white">Earn {truncateToTwoDp(earnPoints)} Points</Text>
        </View>
      )}
    </View>
  );
}
