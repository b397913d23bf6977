/*
 * Draws a promotional block of heading and text, followed by a button and a picture if there are
 * any. The picture's source is first fitted to the space it will fill, worked out from the
 * window's width.
 */
import { useWindowDimensions, View } from "react-native";
import { Button } from "./Button";
import { Picture } from "./Picture";
import { Text } from "./Text";
import { type PictureSource, useOptimizedImageSource } from "./useOptimizedImageSource";

/**
 * Serves both the request for the picture and its drawn height, so the two stay in step.
 */
const PICTURE_HEIGHT = 361;
const SIDE_INSET = 16;

type CateringContentBlockProps = {
  title?: string;
  description?: string;
  buttonLabel?: string;
  /** Without it there is no button. */
  onButtonPress?: () => void;
  imageSource?: PictureSource;
  testID?: string;
};

export function CateringContentBlock({
  title = "Catering Packages",
  description = "Need to feed the crew? Ardel's catering packages will spice up any event.",
  buttonLabel = "View our catering packages",
  onButtonPress,
  imageSource,
  testID,
}: CateringContentBlockProps) {
  // The inset comes off both sides: a window 390 wide leaves 358. It follows the window, so a
  // rotation gives a new width.
  const width = useWindowDimensions().width - 2 * SIDE_INSET;
  // Called even without an `imageSource`, as a hook may not be skipped between renders. The
  // picture's box is left out if nothing comes back.
  const picture = useOptimizedImageSource(imageSource, { width, height: PICTURE_HEIGHT });
  return (
    <View className="container gap-6 bg-fresh-white pt-12 pb-8" testID={testID}>
      <View className="gap-3">
        <Text accessibilityRole="header" className="text-center font-ardels-hand text-4xl leading-tight-1.1">
          {title}
        </Text>
        <Text className="text-center text-base leading-relaxed-1.5">{description}</Text>
      </View>
      {onButtonPress && (
        <View className="max-w-full self-center">
          <Button onPress={onButtonPress} testID={testID && `${testID}-button`} variant="secondary">
            {buttonLabel}
          </Button>
        </View>
      )}
      {!!picture && (
        <View className="overflow-hidden rounded-3xl">
          <Picture
            accessibilityLabel="Catering food display"
            accessible
            source={picture}
            style={{ height: PICTURE_HEIGHT }}
            testID={testID && `${testID}-image`}
          />
        </View>
      )}
    </View>
  );
}
