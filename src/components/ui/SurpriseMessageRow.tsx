import { View } from "react-native";
import { icons } from "./icons";
import { Pressable } from "./Pressable";
import { Text } from "./Text";
import { TurningChevron } from "./TurningChevron";

export type SurpriseMessageRowProps = {
  qualifyingMessage?: string | null;
  /** The call to action. Without `onCtaPress` it is only a text. */
  cta?: string | null;
  onCtaPress?: () => void;
  /** The call to action opens and closes something, which is `expanded` or not. */
  ctaShowChevron?: boolean;
  expanded?: boolean;
  testID?: string;
};

/** What a free-gift campaign says in the cart, with its call to action beside it. */
export function SurpriseMessageRow({
  qualifyingMessage,
  cta,
  onCtaPress,
  ctaShowChevron = false,
  expanded = false,
  testID,
}: SurpriseMessageRowProps) {
  const ctaText = <Text className="shrink text-sm underline">{cta}</Text>;
  const ctaProps = { className: "max-w-1/2 flex-row items-center gap-1", testID: testID && `${testID}-cta` };
  return (
    <View className="flex-row items-center gap-3">
      <Text className="flex-1 text-sm font-semibold" testID={testID && `${testID}-message`}>
        {qualifyingMessage}
      </Text>
      {!!cta && !onCtaPress && <View {...ctaProps}>{ctaText}</View>}
      {!!cta && onCtaPress && (
        <Pressable
          {...ctaProps}
          accessibilityLabel={cta}
          accessibilityRole={ctaShowChevron ? "button" : "link"}
          aria-expanded={ctaShowChevron ? expanded : undefined}
          hitSlop={12}
          onPress={onCtaPress}
        >
          {ctaText}
          {ctaShowChevron && (
            <TurningChevron durationMs={200} icon={icons.keyboardArrowDown} isTurned={expanded} />
          )}
        </Pressable>
      )}
    </View>
  );
}
