import { useEffect, useImperativeHandle, useRef } from "react";
import { ScrollView } from "react-native";
import type { SidewaysScrollViewProps } from "./SidewaysScrollView";

/** From here on a mouse is dragging, the row or the sheet around it. */
const DRAG_DISTANCE = 6;

/**
 * In a browser the gesture library's own takes a drag in any direction, the list of a sheet that isn't all the way up
 * forbids all scrolling that it hears of, and a mouse drags nothing.
 */
export function SidewaysScrollView({ ref, ...props }: SidewaysScrollViewProps) {
  const view = useRef<ScrollView>(null);
  useImperativeHandle(ref, () => ({ scrollTo: (place) => view.current?.scrollTo(place) }), []);

  useEffect(() => {
    const row: HTMLElement | undefined = view.current?.getScrollableNode();
    if (!row) return;
    const listening = new AbortController();
    keepSidewaysTouches(row, listening.signal);
    followMouse(row, listening.signal);
    return () => listening.abort();
  }, []);

  return <ScrollView horizontal {...props} ref={view} />;
}

function keepSidewaysTouches(row: HTMLElement, signal: AbortSignal): void {
  let start: Touch | undefined;
  const begin = ({ touches }: TouchEvent) => {
    start = touches[0];
  };
  const hideSidewaysMove = (event: TouchEvent) => {
    const now = event.touches[0];
    if (!start || !now) return;
    if (Math.abs(now.clientX - start.clientX) > Math.abs(now.clientY - start.clientY))
      event.stopPropagation();
  };
  row.addEventListener("touchstart", begin, { passive: true, signal });
  row.addEventListener("touchmove", hideSidewaysMove, { passive: true, signal });
}

function followMouse(row: HTMLElement, signal: AbortSignal): void {
  const begin = (start: PointerEvent) => {
    if (start.pointerType !== "mouse" || start.button !== 0) return;
    const startOffset = row.scrollLeft;
    const dragging = new AbortController();
    const options = { capture: true, signal: AbortSignal.any([signal, dragging.signal]) };
    let isSideways = false;

    const move = (event: PointerEvent) => {
      const across = event.clientX - start.clientX;
      const down = event.clientY - start.clientY;
      if (!isSideways && Math.hypot(across, down) < DRAG_DISTANCE) return;
      isSideways ||= Math.abs(across) > Math.abs(down);
      if (!isSideways) return dragging.abort();
      // The sheet around it would follow too.
      event.stopPropagation();
      row.scrollLeft = startOffset - across;
    };
    window.addEventListener("pointermove", move, options);
    for (const end of ["pointerup", "pointercancel"])
      window.addEventListener(end, () => dragging.abort(), options);
  };
  row.addEventListener("pointerdown", begin, { signal });
}
