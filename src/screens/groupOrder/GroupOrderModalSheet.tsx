/*
 * Presents or dismisses the sheet whenever it is handed a new `showing` object. Since the effect
 * compares the object and not `isWanted`, a fresh object with the same flag presents the sheet
 * again.
 */
import { useEffect, useRef } from "react";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { ModalSheet, type SheetHandle } from "@/components/ui";
import { GroupOrderModalContent } from "./GroupOrderModalContent";
import type { GroupOrderShowing } from "./useGroupOrderModal";

type GroupOrderModalSheetProps = { showing: GroupOrderShowing; onClose: () => void };

/** The sheet of `GroupOrderModalProvider`. */
export function GroupOrderModalSheet({ showing, onClose }: GroupOrderModalSheetProps) {
  const sheet = useRef<SheetHandle>(null);
  const { top } = useSafeAreaInsets();

  useEffect(() => {
    if (!showing.isWanted) return void sheet.current?.dismiss();
    // Presenting waits for the next frame. If `showing` changes or the component unmounts before
    // that, the cleanup cancels the frame, so a sheet no longer wanted doesn't open late.
    const frame = requestAnimationFrame(() => sheet.current?.present());
    return () => cancelAnimationFrame(frame);
  }, [showing]);

  return (
    <ModalSheet backgroundColor="transparent" ref={sheet} topInset={top}>
      <GroupOrderModalContent {...showing.callbacks} onClose={onClose} />
    </ModalSheet>
  );
}
