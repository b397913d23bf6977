import { View } from "react-native";

export function SectionDivider({ testID }: { testID?: string }) {
  return (
    <View className="w-full py-8" testID={testID}>
      <View className="h-1 bg-warm-white-3" />
    </View>
  );
}
