import { useEffect } from "react";
import { keepFocusedFieldInView } from "../keepFocusedFieldInView";
import type { ModalSheetScroll } from "./ModalSheetScrollContext";

export function useKeyboardAwareScroll(
  scroll: ModalSheetScroll | null,
  bottomOffset: number,
  enabled: boolean,
): void {
  useEffect(() => {
    if (enabled) return keepFocusedFieldInView(scroll?.scrollViewRef.current, bottomOffset);
  }, [scroll, bottomOffset, enabled]);
}
