import { useBottomSheet } from "@gorhom/bottom-sheet";
import type { ReactNode, WheelEvent } from "react";

/** A sheet's content scrolls only once the sheet is all the way up: the wheel raises it, and lowers it from the top. */
export function FollowMouseAndKeyboard({ children }: { children: ReactNode }) {
  const { collapse, expand } = useBottomSheet();

  function handleWheel({ currentTarget, deltaX, deltaY, target }: WheelEvent): void {
    if (Math.abs(deltaY) <= Math.abs(deltaX)) return;
    if (deltaY > 0) expand();
    else if (!isScrolled(target, currentTarget)) collapse();
  }

  return (
    <div onWheel={handleWheel} style={{ display: "contents" }}>
      {children}
    </div>
  );
}

function isScrolled(inner: EventTarget | null, outer: Element): boolean {
  if (!(inner instanceof Element) || inner === outer) return false;
  return inner.scrollTop > 0 || isScrolled(inner.parentElement, outer);
}
