import BottomSheet, { type BottomSheetBackdropProps } from "@gorhom/bottom-sheet";
import { type ReactNode, useEffect, useRef, useState } from "react";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { ModalSheetBackdrop } from "@/components/ui/ModalSheet/ModalSheetBackdrop";
import { quietSheet } from "@/components/ui/ModalSheet/quietSheet";

type RouteSheetProps = {
  isOpen: boolean;
  enablePanDownToClose?: boolean;
  /** The sheet has slid away. False brings it back. */
  onClosed: () => boolean;
  children: ReactNode;
};

const FULL_HEIGHT = ["100%"];

/** A sheet from the bottom up to the status bar. What is in it draws its own background. */
export function RouteSheet({ isOpen, enablePanDownToClose = true, onClosed, children }: RouteSheetProps) {
  const sheet = useRef<BottomSheet>(null);
  const { top } = useSafeAreaInsets();
  const [hasOpened, setHasOpened] = useState(false);

  // The library ignores a `close` that comes before the sheet is laid out: it is told again once it has opened.
  useEffect(() => {
    if (!isOpen) sheet.current?.close();
  }, [isOpen, hasOpened]);

  return (
    <BottomSheet
      ref={sheet}
      {...quietSheet}
      snapPoints={FULL_HEIGHT}
      topInset={top}
      enablePanDownToClose={enablePanDownToClose}
      enableDynamicSizing={false}
      // Room for dragging too far would hang under the screen, and a browser scrolls there, away from the header.
      overDragResistanceFactor={0}
      backgroundComponent={null}
      handleComponent={null}
      backdropComponent={enablePanDownToClose ? ClosingBackdrop : OpaqueBackdrop}
      keyboardBehavior="extend"
      keyboardBlurBehavior="restore"
      android_keyboardInputMode="adjustResize"
      onChange={() => setHasOpened(true)}
      onClose={() => {
        if (!onClosed()) sheet.current?.snapToIndex(0);
      }}
    >
      {children}
    </BottomSheet>
  );
}

function ClosingBackdrop(props: BottomSheetBackdropProps) {
  return <ModalSheetBackdrop {...props} opacity={1} />;
}

function OpaqueBackdrop(props: BottomSheetBackdropProps) {
  return <ModalSheetBackdrop {...props} opacity={1} pressBehavior="none" />;
}
