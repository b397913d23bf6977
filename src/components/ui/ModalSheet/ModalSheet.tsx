import { BottomSheetView } from "@gorhom/bottom-sheet";
import { type ReactNode, type Ref, useMemo } from "react";
import { View } from "react-native";
import {
  DEFAULT_MODAL_CONFIG,
  DEFAULT_SNAP_POINTS,
  getModalBackgroundStyle,
  MODAL_HANDLE_STYLE,
  MODAL_STYLE,
} from "./constants";
import { ModalSheetScrollProvider } from "./ModalSheetScrollContext";
import { PresentedSheet, type SheetHandle } from "./PresentedSheet";

type SnapPoint = number | string;

type ModalSheetProps = {
  children: ReactNode;
  snapPoints?: SnapPoint | SnapPoint[];
  topInset?: number;
  backgroundColor?: string;
  /** It has closed, whatever closed it. */
  onDismiss?: () => void;
  enablePanDownToClose?: boolean;
  enableOverDrag?: boolean;
  /** It takes its content's height in place of `snapPoints`. */
  enableDynamicSizing?: boolean;
  testID?: string;
  ref?: Ref<SheetHandle>;
};

/** A full-height sheet that is no route: its owner keeps it mounted and opens it through its handle. */
export function ModalSheet({
  children,
  snapPoints = DEFAULT_SNAP_POINTS,
  backgroundColor,
  enablePanDownToClose = DEFAULT_MODAL_CONFIG.enablePanDownToClose,
  enableOverDrag = DEFAULT_MODAL_CONFIG.enableOverDrag,
  enableDynamicSizing = DEFAULT_MODAL_CONFIG.enableDynamicSizing,
  testID,
  ...props
}: ModalSheetProps) {
  const heights = useMemo(() => [snapPoints].flat(), [snapPoints]);
  const backgroundStyle = useMemo(() => getModalBackgroundStyle(backgroundColor), [backgroundColor]);
  const content = <ModalSheetScrollProvider>{children}</ModalSheetScrollProvider>;

  return (
    <PresentedSheet
      // The sheet itself leaves the keyboard alone: footer and scroll view make way for it.
      android_keyboardInputMode="adjustResize"
      backgroundStyle={backgroundStyle}
      enableDynamicSizing={enableDynamicSizing}
      enableOverDrag={enableOverDrag}
      enablePanDownToClose={enablePanDownToClose}
      handleStyle={MODAL_HANDLE_STYLE}
      index={DEFAULT_MODAL_CONFIG.index}
      keyboardBehavior="extend"
      snapPoints={enableDynamicSizing ? undefined : heights}
      style={MODAL_STYLE}
      {...props}
    >
      {enableDynamicSizing ? (
        <BottomSheetView testID={testID}>{content}</BottomSheetView>
      ) : (
        <View className="flex-1" testID={testID}>
          {content}
        </View>
      )}
    </PresentedSheet>
  );
}
