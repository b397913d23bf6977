import type { ReactNode } from "react";
import { View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { DarkStatusBar } from "../DarkStatusBar";
import { MODAL_STYLE } from "./constants";
import { ModalSheetScrollProvider } from "./ModalSheetScrollContext";
import { useIsInSheet } from "./useIsInSheet";

/** The ground of a full-height sheet. As the screen of a stack, it keeps clear of the status bar by itself. */
export function SheetSurface({ children }: { children: ReactNode }) {
  const { top } = useSafeAreaInsets();
  const isInSheet = useIsInSheet();
  return (
    <View className="flex-1 bg-warm-white-2" style={isInSheet ? MODAL_STYLE : { paddingTop: top }}>
      {!isInSheet && <DarkStatusBar />}
      <View className="flex-1">
        <ModalSheetScrollProvider>{children}</ModalSheetScrollProvider>
      </View>
    </View>
  );
}
