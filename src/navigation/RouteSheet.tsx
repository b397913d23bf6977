import BottomSheet, { type BottomSheetBackdropProps } from "@gorhom/bottom-sheet";
import { createContext, type ReactNode, useEffect, useRef, useState } from "react";
import { View } from "react-native";
import { useSharedValue } from "react-native-reanimated";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { ModalSheetBackdrop } from "@/components/ui/ModalSheet/ModalSheetBackdrop";
import { quietSheet } from "@/components/ui/ModalSheet/quietSheet";
import { IsRouteClosedContext, useDragUntilClosed } from "@/components/ui/ModalSheet/useDragUntilClosed";
import { useEffectEvent } from "@/hooks/useEffectEvent";

type RouteSheetProps = {
  isOpen: boolean;
  /** Another sheet has been opened over this one, and may still slide in. */
  isCovered: boolean;
  /** The one over it has slid in. */
  isOutOfSight: boolean;
  enablePanDownToClose?: boolean;
  onOpened: () => void;
  /** The sheet has slid away. False brings it back. */
  onClosed: () => boolean;
  children: ReactNode;
};

const FULL_HEIGHT = ["100%"];

/** Whether the sheet around the caller slides in unseen, under another one. */
export const UnseenSheetContext = createContext(false);

/** A sheet from the bottom up to the status bar. What is in it draws its own background. */
export function RouteSheet({
  isOpen,
  isCovered,
  isOutOfSight,
  enablePanDownToClose = true,
  onOpened,
  onClosed,
  children,
}: RouteSheetProps) {
  const sheet = useRef<BottomSheet>(null);
  const { top } = useSafeAreaInsets();
  // No state: it changes nothing that is drawn, until another sheet covers this one.
  const hasOpened = useRef(false);
  // A sheet that opens another one at once slides in unseen, or the guest would see one chase the other.
  const [{ isUnseen, wasCovered }, setCover] = useState({ isUnseen: false, wasCovered: false });
  if (isCovered !== wasCovered) {
    setCover({ isUnseen: isCovered && !hasOpened.current, wasCovered: isCovered });
  } else if (isUnseen && isOutOfSight) {
    setCover({ isUnseen: false, wasCovered });
  }

  const isRouteClosed = useSharedValue(false);
  useEffect(() => isRouteClosed.set(!isOpen), [isOpen, isRouteClosed]);

  useEffect(() => {
    if (!isOpen) sheet.current?.close();
  }, [isOpen]);

  // The library draws the whole sheet again for another callback.
  const handleChange = useEffectEvent((index: number) => {
    if (index < 0) return;
    hasOpened.current = true;
    onOpened();
    // The library ignores a `close` that comes before the sheet is laid out.
    if (!isOpen) sheet.current?.close();
  });
  const handleClose = useEffectEvent(() => {
    if (!onClosed()) sheet.current?.snapToIndex(0);
  });

  return (
    <View
      className={`absolute inset-0 ${isUnseen ? "opacity-0" : ""}`}
      collapsable={false}
      pointerEvents={isUnseen ? "none" : "box-none"}
    >
      <IsRouteClosedContext value={isRouteClosed}>
        <UnseenSheetContext value={isUnseen}>
          <BottomSheet
            ref={sheet}
            {...quietSheet}
            snapPoints={FULL_HEIGHT}
            topInset={top}
            enablePanDownToClose={enablePanDownToClose}
            enableDynamicSizing={false}
            gestureEventsHandlersHook={useDragUntilClosed}
            // Room for dragging too far would hang under the screen, and a browser scrolls there, away from the header.
            overDragResistanceFactor={0}
            backgroundComponent={null}
            handleComponent={null}
            backdropComponent={enablePanDownToClose ? ClosingBackdrop : OpaqueBackdrop}
            keyboardBehavior="extend"
            keyboardBlurBehavior="restore"
            android_keyboardInputMode="adjustResize"
            onChange={handleChange}
            onClose={handleClose}
          >
            {children}
          </BottomSheet>
        </UnseenSheetContext>
      </IsRouteClosedContext>
    </View>
  );
}

function ClosingBackdrop(props: BottomSheetBackdropProps) {
  return <ModalSheetBackdrop {...props} opacity={1} />;
}

function OpaqueBackdrop(props: BottomSheetBackdropProps) {
  return <ModalSheetBackdrop {...props} closesOnPress={false} opacity={1} />;
}
