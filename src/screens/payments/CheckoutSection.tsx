/*
 * Sets a title above its children and marks it as a header for screen readers.
 */
import type { ReactNode } from "react";
import { View } from "react-native";
import { Text } from "@/components/ui";

export function CheckoutSection({ title, children }: { title: string; children: ReactNode }) {
  return (
    <View className="gap-3">
      <Text accessibilityRole="header" className="text-lg font-bold">
        {title}
      </Text>
      {children}
    </View>
  );
}
