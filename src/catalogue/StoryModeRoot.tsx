import { Text, View } from "react-native";

/** Holds the place of the component catalogue until it is built. */
export function StoryModeRoot() {
  return (
    <View className="flex-1 items-center justify-center bg-white">
      <Text>The component catalogue isn't built yet.</Text>
    </View>
  );
}
