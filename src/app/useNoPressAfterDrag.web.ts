import { useEffect } from "react";

/** From here on a sheet follows the pointer. */
const DRAG_DISTANCE = 15;

/** A sheet that is dragged by mouse keeps its button under the pointer, and the browser takes that for a click. */
export function useNoPressAfterDrag(): void {
  useEffect(() => {
    let startY = 0;
    let hasDragged = false;
    const listening = new AbortController();
    const options = { capture: true, signal: listening.signal };

    const begin = ({ clientY }: PointerEvent) => {
      startY = clientY;
      hasDragged = false;
    };
    const move = ({ buttons, clientY }: PointerEvent) => {
      if (buttons && Math.abs(clientY - startY) > DRAG_DISTANCE) hasDragged = true;
    };
    const swallowClick = (event: MouseEvent) => {
      // A key or a screen reader clicks without a count.
      if (hasDragged && event.detail > 0) event.stopPropagation();
    };

    window.addEventListener("pointerdown", begin, options);
    window.addEventListener("pointermove", move, options);
    window.addEventListener("click", swallowClick, options);
    return () => listening.abort();
  }, []);
}
