import { useBottomSheet } from "@gorhom/bottom-sheet";
import type { FocusEvent, ReactNode, WheelEvent } from "react";

/** A sheet's content scrolls only once the sheet is all the way up: the wheel raises it, and lowers it from the top. */
export function FollowMouseAndKeyboard({ children }: { children: ReactNode }) {
  const { collapse, expand } = useBottomSheet();

  function handleWheel({ currentTarget, deltaX, deltaY, target }: WheelEvent): void {
    if (Math.abs(deltaY) <= Math.abs(deltaX)) return;
    if (deltaY > 0) expand();
    else if (!isScrolled(target, currentTarget)) collapse();
  }

  function handleFocus({ currentTarget, target }: FocusEvent): void {
    if (target.matches(":focus-visible") && isBelowEdge(target, currentTarget)) expand();
  }

  return (
    <div onFocusCapture={handleFocus} onWheel={handleWheel} style={{ display: "contents" }}>
      {children}
    </div>
  );
}

function isScrolled(inner: EventTarget | null, outer: Element): boolean {
  if (!(inner instanceof Element) || inner === outer) return false;
  return inner.scrollTop > 0 || isScrolled(inner.parentElement, outer);
}

/** At the height of its lower end the page no longer shows the sheet. A carousel brings it in from the side by itself. */
function isBelowEdge(target: Element, sheet: Element): boolean {
  const { bottom } = target.getBoundingClientRect();
  return !sheet.contains(document.elementFromPoint(innerWidth / 2, bottom));
}
