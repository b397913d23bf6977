/*
 * Lays out a page with scrolling content, a close button pinned to the top right and a footer that
 * is always revealed, while the caller decides what closing means.
 */
import type { ReactNode } from "react";
import { View } from "react-native";
import { ModalSheetStickyFooter } from "@/components/ui";
import { RoundHeaderButton } from "@/components/ui/ModalSheet/RoundHeaderButton";
import { SheetSurface } from "@/components/ui/ModalSheet/SheetSurface";

type GroupOrderPageProps = {
  children: ReactNode;
  footer: ReactNode;
  /**
   * Goes to the button as its accessibility label. The callers differ in case, "Close" on the
   * invitation and "close" on the set-up, and the tests press the button by that label.
   */
  closeLabel: string;
  onClose: () => void;
};

/** The frame of the older, full-screen pages of a group order. */
export function GroupOrderPage({ children, footer, closeLabel, onClose }: GroupOrderPageProps) {
  return (
    <SheetSurface>
      {children}
      <View className="absolute top-2 right-3 p-2">
        <RoundHeaderButton accessibilityLabel={closeLabel} kind="close" onPress={onClose} />
      </View>
      <ModalSheetStickyFooter revealThreshold="always">{footer}</ModalSheetStickyFooter>
    </SheetSurface>
  );
}
