import { useBottomSheet } from "@gorhom/bottom-sheet";
import type { ReactNode } from "react";
import { View } from "react-native";

/**
 * Lets a keyboard that is connected to the phone move the sheet that it stands in: the content scrolls to what has the
 * focus only once the sheet is all the way up. A touch gives the focus to text fields alone.
 */
export function FollowMouseAndKeyboard({ children }: { children: ReactNode }) {
  const { expand } = useBottomSheet();
  return (
    <View className="flex-1" collapsable={false} onFocus={() => expand()}>
      {children}
    </View>
  );
}
