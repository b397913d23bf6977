import { ScrollView, View } from "react-native";
import type { Decorator } from "./story";

/** Draws a story in a view of these classes. */
export function frame(className: string): Decorator {
  return (Story) => (
    <View className={className}>
      <Story />
    </View>
  );
}

/** The same for a story that may be longer than the screen. */
export function scrollingFrame(className: string, contentClassName?: string): Decorator {
  return (Story) => (
    <ScrollView className={className} contentContainerClassName={contentClassName}>
      <Story />
    </ScrollView>
  );
}
