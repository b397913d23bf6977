import type { ReactNode } from "react";
import { ScrollView, View } from "react-native";
import { SafeAreaView } from "react-native-safe-area-context";
import noiseTexture from "@/assets/splash/noise-texture.webp";
import { colors } from "@/constants";
import { Button } from "./Button";
import { ButtonBase } from "./ButtonBase";
import { ButtonLabel } from "./ButtonLabel";
import { ChevronPattern } from "./ChevronPattern";
import { Picture } from "./Picture";
import { Text } from "./Text";
import { ThreeLineHighlight } from "./ThreeLineHighlight";

type Action = { label: string; onPress: () => void };

type FullscreenPromptProps = {
  lines: string[];
  /** A text gets the prompt's own look; anything else is drawn as it is. */
  body: ReactNode;
  primaryAction: Action;
  secondaryAction: Action;
  isAnimated?: boolean;
  testID?: string;
};

/** A whole page for one thing that the customer should do now. */
export function FullscreenPrompt({
  lines,
  body,
  primaryAction,
  secondaryAction,
  isAnimated,
  testID,
}: FullscreenPromptProps) {
  return (
    <View className="flex-1 bg-flame-grill-black" testID={testID}>
      <Picture className="absolute size-full" source={noiseTexture} transition={0} />
      <View className="absolute size-full bg-black/30" />
      <ChevronPattern className="absolute bottom-0" color={colors.warmWhite1} opacity={0.2} />
      <SafeAreaView style={{ flex: 1 }}>
        <ScrollView alwaysBounceVertical={false} contentContainerClassName="grow justify-center p-4">
          <ThreeLineHighlight
            isAnimated={isAnimated}
            lineBackgroundColor="bg-fresh-white"
            lines={lines}
            lineTextColor="text-flame-grill-black"
            textClassName="text-[44px]"
          />
          <View className="mt-2">
            {typeof body === "string" ? (
              <Text className="text-center text-base leading-normal-1.5 text-fresh-white">{body}</Text>
            ) : (
              body
            )}
          </View>
          <View className="mt-6 gap-2">
            <Button fullWidth onPress={primaryAction.onPress}>
              {primaryAction.label}
            </Button>
            <ButtonBase
              accessibilityLabel={secondaryAction.label}
              className="justify-center"
              fullWidth
              onPress={secondaryAction.onPress}
              style={{ backgroundColor: colors.white, borderWidth: 0 }}
              variant="tertiary"
            >
              <ButtonLabel variant="tertiary">{secondaryAction.label}</ButtonLabel>
            </ButtonBase>
          </View>
        </ScrollView>
      </SafeAreaView>
    </View>
  );
}
