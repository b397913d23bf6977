/*
 * Draws a fixed-height picture header for a sheet, with each headline line on its own dark label
 * and an optional subtitle below. The picture is requested at the size of the window's width by
 * the header's height, and the text is laid over it.
 */
import { useWindowDimensions, View } from "react-native";
import menuHero from "@/assets/images/menu-hero.webp";
import { DarkenedPicture } from "./DarkenedPicture";
import { Text } from "./Text";
import { type PictureSource, useOptimizedImageSource } from "./useOptimizedImageSource";

/**
 * Sets both the box's height and the height the picture is requested at, so the two can't drift
 * apart.
 */
const HEIGHT = 315;

type ModalImageHeaderProps = {
  /**
   * Each line is also its React key, so the lines must differ from one another.
   */
  headlineLines?: string[];
  subtitle?: string;
  backgroundImage?: PictureSource;
  testID?: string;
};

/** A darkened picture with a handwritten headline, at the top of a sheet. */
export function ModalImageHeader({
  headlineLines = ["Group", "order"],
  subtitle,
  backgroundImage = menuHero,
  testID,
}: ModalImageHeaderProps) {
  // Follows the window, so turning the device asks for a source of the new width.
  const { width } = useWindowDimensions();
  const source = useOptimizedImageSource(backgroundImage, { width, height: HEIGHT });

  return (
    <View
      className="items-center justify-center gap-5 overflow-hidden rounded-t-3xl px-6"
      style={{ height: HEIGHT }}
      testID={testID}
    >
      <DarkenedPicture source={source} />
      <View accessibilityRole="header" accessible className="items-center">
        {headlineLines.map((line, index) => (
          <RotatedHeadline key={line} rotation={index === 0 ? undefined : 0} text={line} />
        ))}
      </View>
      {!!subtitle && (
        <Text
          className="text-center text-base font-bold leading-normal-1.5 text-fresh-white"
          testID={testID && `${testID}-subtitle`}
        >
          {subtitle}
        </Text>
      )}
    </View>
  );
}

/**
 * Only the first line is tilted: it is handed `undefined`, which brings in the default of -3
 * degrees, while later lines get 0. "Join the" leans and "group order" stands straight. The
 * label's height is fixed, so the text ignores the system's font scale and can't outgrow it.
 */
function RotatedHeadline({ text, rotation = -3 }: { text: string; rotation?: number }) {
  return (
    <View
      className="h-14 justify-center rounded-[7px] bg-flame-grill-black px-2"
      style={{ transform: [{ rotate: `${rotation}deg` }] }}
    >
      <Text
        allowFontScaling={false}
        className="font-ardels-hand text-[44px] leading-tight-1.2 text-fresh-white"
      >
        {text}
      </Text>
    </View>
  );
}
