import type { ReactNode } from "react";
import { View } from "react-native";
import type { Drawing } from "@/components/ui/icons";
import { colors } from "@/constants";

/** An icon, and beside it what takes the rest of the line. */
export function IconLine({ icon: LineIcon, children }: { icon: Drawing; children: ReactNode }) {
  return (
    <View className="flex-row items-center gap-3">
      <LineIcon fill={colors.black} height={24} width={24} />
      <View className="flex-1">{children}</View>
    </View>
  );
}
