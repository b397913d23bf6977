import { useEffect } from "react";
import type { ModalSheetScroll } from "./ModalSheetScrollContext";

/** A browser tells nothing of its keyboard but shortens the page, and knows of no footer that covers the field. */
export function useKeyboardAwareScroll(
  scroll: ModalSheetScroll | null,
  bottomOffset: number,
  enabled: boolean,
): void {
  useEffect(() => {
    const view: unknown = scroll?.scrollViewRef.current?.getScrollableNode();
    if (!enabled || !(view instanceof HTMLElement)) return;

    const revealField = () => {
      const field = view.querySelector("input:focus, textarea:focus");
      if (!field) return;
      const overlap =
        field.getBoundingClientRect().bottom + bottomOffset - view.getBoundingClientRect().bottom;
      if (overlap > 0) view.scrollTop += overlap;
    };
    const resizes = new ResizeObserver(revealField);
    resizes.observe(view);
    view.addEventListener("focusin", revealField);

    return () => {
      resizes.disconnect();
      view.removeEventListener("focusin", revealField);
    };
  }, [scroll, bottomOffset, enabled]);
}
