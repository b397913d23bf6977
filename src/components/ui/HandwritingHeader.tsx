import { View } from "react-native";
import { Text } from "./Text";

type HandwritingHeaderProps = {
  children: string;
  /** Takes the place of all the usual spacing. */
  className?: string;
  testID?: string;
};

export function HandwritingHeader({
  children,
  className = "px-6 pt-[68px] pb-4",
  testID,
}: HandwritingHeaderProps) {
  return (
    <View className={className}>
      {/* The padding keeps tall strokes from being cut off; the margin takes it back. */}
      <Text
        accessibilityRole="header"
        className="-mt-1 pt-1 text-center font-ardels-hand text-4xl leading-tight-1.1"
        testID={testID}
      >
        {children}
      </Text>
    </View>
  );
}
