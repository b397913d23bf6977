/*
 * Pins a row of buttons to the bottom of a sheet, over its content.
 */
import type { ReactNode } from "react";
import { View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { tv } from "tailwind-variants/lite";
import { MODAL_BACKGROUND_COLOR } from "./constants";

const BOTTOM_PADDING = 8;

const footer = tv({ base: "container absolute inset-x-0 bottom-0 flex-row gap-2 pt-4" });

type ModalSheetFooterProps = {
  children: ReactNode;
  backgroundColor?: string;
  className?: string;
  testID?: string;
};

/**
 * Being absolute, it takes no room in the layout, so scrolling content has to end with a spacer of
 * its own.
 */
export function ModalSheetFooter({
  children,
  backgroundColor = MODAL_BACKGROUND_COLOR,
  className,
  testID,
}: ModalSheetFooterProps) {
  // The background reaches down behind the system's bottom inset while the buttons stay above it:
  // an inset of 34 gives a padding of 42.
  const paddingBottom = BOTTOM_PADDING + useSafeAreaInsets().bottom;
  return (
    <View className={footer({ className })} style={{ backgroundColor, paddingBottom }} testID={testID}>
      {children}
    </View>
  );
}
