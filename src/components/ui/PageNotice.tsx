import { View } from "react-native";
import { Text } from "./Text";

/** All that a page has to say: that its list is empty, or that its job is done. */
export function PageNotice({ heading, body }: { heading: string; body?: string }) {
  return (
    <View className="gap-2">
      <Text accessibilityRole="header" className="text-center text-lg font-bold">
        {heading}
      </Text>
      {!!body && <Text className="text-center text-base text-grey-70">{body}</Text>}
    </View>
  );
}
