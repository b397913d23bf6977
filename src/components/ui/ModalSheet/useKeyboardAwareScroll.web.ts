/*
 * Hands the scroll view to a shared helper in an effect, with the covered height as a function, so
 * that it can be read anew after the footer changes.
 */
import { useEffect } from "react";
import { keepFocusedFieldInView } from "../keepFocusedFieldInView";
import { ROOM_ABOVE_FOOTER } from "./constants";
import type { ModalSheetScroll } from "./ModalSheetScrollContext";

export function useKeyboardAwareScroll(scroll: ModalSheetScroll | null): void {
  useEffect(() => {
    if (!scroll) return;
    return keepFocusedFieldInView(
      scroll.scrollViewRef.current,
      () => scroll.footerHeight.get() + ROOM_ABOVE_FOOTER,
    );
  }, [scroll]);
}
