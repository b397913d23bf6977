/*
 * Draws a banner of fixed height with a centred headline and, when given, a subtitle, a picture
 * and a close button. The picture source is first fitted to the window's width and the banner's
 * height. Picture and dark veil come first in the tree, so the words and the button are painted
 * over them.
 */
import { useWindowDimensions, View } from "react-native";
import { colors } from "@/constants";
import { icons } from "./icons";
import { Picture } from "./Picture";
import { Pressable } from "./Pressable";
import { Text } from "./Text";
import { ThreeLineHighlight } from "./ThreeLineHighlight";
import { type PictureSource, useOptimizedImageSource } from "./useOptimizedImageSource";

/**
 * Used both for the view and for the requested picture size, so the two stay in step.
 */
const HEIGHT = 295;

type GroupOrderHeroProps = {
  headlineLines?: string[];
  subtitle?: string | null;
  backgroundImage?: PictureSource | null;
  /** Without it there is no close button. */
  onClose?: () => void;
  /**
   * Also the stem for the parts: "hero" gives "hero-subtitle" and "hero-close". Without it the
   * parts get no ID either.
   */
  testID?: string;
};

export function GroupOrderHero({
  headlineLines = ["We've", "got you"],
  subtitle,
  backgroundImage,
  onClose,
  testID,
}: GroupOrderHeroProps) {
  const { width } = useWindowDimensions();
  // A hook, so it runs even without a picture. A falsy result leaves out the veil as well, and the
  // plain black shows.
  const background = useOptimizedImageSource(backgroundImage, { width, height: HEIGHT });
  return (
    <View
      className="justify-center overflow-hidden bg-flame-grill-black"
      style={{ height: HEIGHT }}
      testID={testID}
    >
      {!!background && (
        <>
          <Picture className="absolute size-full" source={background} />
          <View className="absolute size-full bg-black/40" />
        </>
      )}
      <View className="gap-3 px-10">
        <ThreeLineHighlight isAnimated={false} lines={headlineLines} />
        {!!subtitle && (
          <Text
            className="text-center text-base font-bold leading-relaxed-1.5 text-fresh-white"
            growth="moderate"
            testID={testID && `${testID}-subtitle`}
          >
            {subtitle}
          </Text>
        )}
      </View>
      {onClose && (
        <Pressable
          accessibilityLabel="Close"
          accessibilityRole="button"
          className="absolute top-4 right-4 size-11 items-center justify-center rounded-full bg-fresh-white"
          onPress={onClose}
          testID={testID && `${testID}-close`}
        >
          <icons.cross fill={colors.black} height={20} width={20} />
        </Pressable>
      )}
    </View>
  );
}
