/*
 * Centres its children as text in a red bar of full width, which grows when the text needs more
 * room.
 */
import type { ReactNode } from "react";
import { View } from "react-native";
import { Text } from "@/components/ui/Text";

export function ErrorBar({ children }: { children: ReactNode }) {
  return (
    <View className="min-h-10 w-full items-center justify-center bg-[#ff6666]">
      <Text className="text-center">{children}</Text>
    </View>
  );
}
