import type { ScrollView } from "react-native";

/**
 * For browsers, which tell nothing of their keyboard but shorten the page, and know of no footer that covers the field.
 * Returns what ends the watching.
 */
export function keepFocusedFieldInView(scrollView: ScrollView | null | undefined, bottomOffset: number) {
  const view: unknown = scrollView?.getScrollableNode();
  if (!(view instanceof HTMLElement)) return;

  const revealField = () => {
    const field = view.querySelector("input:focus, textarea:focus");
    if (!field) return;
    const overlap = field.getBoundingClientRect().bottom + bottomOffset - view.getBoundingClientRect().bottom;
    if (overlap > 0) view.scrollTop += overlap;
  };
  const resizes = new ResizeObserver(revealField);
  resizes.observe(view);
  view.addEventListener("focusin", revealField);

  return () => {
    resizes.disconnect();
    view.removeEventListener("focusin", revealField);
  };
}
