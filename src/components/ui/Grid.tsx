import type { ReactNode } from "react";
import { View } from "react-native";

export function Grid({ children, testID }: { children: ReactNode; testID?: string }) {
  return (
    <View className="container flex-row flex-wrap gap-x-4 gap-y-10" testID={testID}>
      {children}
    </View>
  );
}
