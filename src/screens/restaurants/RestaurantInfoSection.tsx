/*
 * Gives the blocks of the restaurant page one look: a title marked as a header for screen readers,
 * with whatever content the caller nests below it.
 */
import type { ReactNode } from "react";
import { View } from "react-native";
import { Text } from "@/components/ui";

type RestaurantInfoSectionProps = { title: string; children: ReactNode; testID: string };

export function RestaurantInfoSection({ title, children, testID }: RestaurantInfoSectionProps) {
  return (
    <View className="gap-3" testID={testID}>
      <Text accessibilityRole="header" className="text-xl font-semibold">
        {title}
      </Text>
      {children}
    </View>
  );
}
