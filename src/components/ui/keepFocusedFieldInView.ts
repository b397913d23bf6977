import type { ScrollView } from "react-native";
import { SETTLING_MS } from "./ModalSheet/constants";

/**
 * For browsers, which tell nothing of their keyboard but shorten the page, and know of no footer that covers the field.
 * Returns what ends the watching.
 */
export function keepFocusedFieldInView(
  scrollView: ScrollView | null | undefined,
  getBottomOffset: () => number,
) {
  const view: unknown = scrollView?.getScrollableNode();
  if (!(view instanceof HTMLElement)) return;

  const revealField = () => {
    const field = view.querySelector("input:focus, textarea:focus");
    if (!field) return;
    const fieldEnd = field.getBoundingClientRect().bottom + getBottomOffset();
    const overlap = fieldEnd - view.getBoundingClientRect().bottom;
    if (overlap > 0) view.scrollTop += overlap;
  };
  const resizes = new ResizeObserver(revealField);
  resizes.observe(view);
  const followFocus = () => {
    revealField();
    // The field that was left may have got an error, which pushes this one down.
    setTimeout(revealField, SETTLING_MS);
  };
  view.addEventListener("focusin", followFocus);

  return () => {
    resizes.disconnect();
    view.removeEventListener("focusin", followFocus);
  };
}
