/*
 * Sets a form label above its content, with the same gap between all parts.
 */
import type { ReactNode } from "react";
import { View } from "react-native";
import { FormLabel } from "@/components/ui";

export function Section({ label, children }: { label: string; children: ReactNode }) {
  return (
    <View className="gap-3">
      <FormLabel>{label}</FormLabel>
      {children}
    </View>
  );
}
