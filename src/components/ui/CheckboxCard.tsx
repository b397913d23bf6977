/*
 * Draws a bordered card with a title, a description and a tick, which is one checkbox as a whole.
 * It keeps no state: the owner changes `checked` on `onPress`.
 */
import { View } from "react-native";
import { CheckboxIndicator } from "./CheckboxIndicator";
import { Pressable } from "./Pressable";
import { Text } from "./Text";

type CheckboxCardProps = {
  title: string;
  description: string;
  checked?: boolean;
  onPress: () => void;
  testID?: string;
};

export function CheckboxCard({ title, description, checked = false, onPress, testID }: CheckboxCardProps) {
  // The label joins both texts, as in "SMS. Opt in so we can send you extra special offers.", so
  // that a screen reader reads them in one go.
  return (
    <Pressable
      accessibilityLabel={`${title}. ${description}`}
      accessibilityRole="checkbox"
      aria-checked={checked}
      className="flex-row items-center gap-4 rounded-lg border border-grey-40 p-4"
      onPress={onPress}
      testID={testID}
    >
      <View className="flex-1 gap-1">
        <Text className="text-lg font-semibold leading-tight-1.2" testID={testID && `${testID}-title`}>
          {title}
        </Text>
        <Text className="text-sm leading-relaxed-1.5 text-grey-70" testID={testID && `${testID}-description`}>
          {description}
        </Text>
      </View>
      <CheckboxIndicator checked={checked} />
    </Pressable>
  );
}
