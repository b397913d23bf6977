import type { ReactNode } from "react";
import { View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { colors } from "@/constants";
import { icons } from "./icons";
import { Pressable } from "./Pressable";
import { Text } from "./Text";

export type ScreenHeaderProps = {
  title: string;
  /** Without it there is no back button. */
  onBack?: () => void;
  rightAction?: ReactNode;
  testID?: string;
};

/** The black title bar. What stands at its sides lies over it, so the title stays in the middle. */
export function ScreenHeader({ title, onBack, rightAction, testID }: ScreenHeaderProps) {
  const { top } = useSafeAreaInsets();
  return (
    <View className="bg-black" style={{ paddingTop: top }} testID={testID}>
      <View className="min-h-14 justify-center">
        {onBack && (
          <Pressable
            accessibilityLabel="Go back"
            accessibilityRole="button"
            className="absolute inset-y-0 left-0 z-10 justify-center p-2.5"
            onPress={onBack}
            testID={testID && `${testID}-back`}
          >
            <icons.angleLeft fill={colors.white} />
          </Pressable>
        )}
        <Text
          accessibilityRole="header"
          className="px-14 py-2 text-center text-lg font-semibold leading-snug-1.3 text-white"
          // Larger, it would run under what stands at its side.
          growth={rightAction ? "slight" : undefined}
        >
          {title}
        </Text>
        {!!rightAction && <View className="absolute inset-y-0 right-2.5 justify-center">{rightAction}</View>}
      </View>
    </View>
  );
}
