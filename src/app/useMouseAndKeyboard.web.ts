import { useEffect } from "react";

/** From here on a sheet or a row follows the pointer. */
const DRAG_DISTANCE = 15;

/** Buttons take the space bar by themselves. */
const TICKED_BY_SPACE = ["checkbox", "radio", "switch", "tab", "option", "menuitem"];

/** Makes mouse and keyboard do in the app what they do on any page. */
export function useMouseAndKeyboard(): void {
  useEffect(() => {
    const listening = new AbortController();
    const options = { capture: true, signal: listening.signal };
    swallowClickAfterDrag(options);
    window.addEventListener("dragstart", keepPictureInPlace, options);
    window.addEventListener("keydown", tickWithSpace, options);
    window.addEventListener("keydown", followLinkWithEnter, options);
    return () => listening.abort();
  }, []);
}

/** What is dragged by mouse keeps its button under the pointer, and the browser takes that for a click. */
function swallowClickAfterDrag(options: AddEventListenerOptions): void {
  let start = { x: 0, y: 0 };
  let hasDragged = false;

  const begin = ({ x, y }: PointerEvent) => {
    start = { x, y };
    hasDragged = false;
  };
  const move = ({ buttons, x, y }: PointerEvent) => {
    if (buttons && Math.hypot(x - start.x, y - start.y) > DRAG_DISTANCE) hasDragged = true;
  };
  const swallowClick = (event: MouseEvent) => {
    // A key or a screen reader clicks without a count.
    if (hasDragged && event.detail > 0) event.stopPropagation();
  };

  window.addEventListener("pointerdown", begin, options);
  window.addEventListener("pointermove", move, options);
  window.addEventListener("click", swallowClick, options);
}

function keepPictureInPlace(event: DragEvent): void {
  if (event.target instanceof HTMLImageElement) event.preventDefault();
}

function tickWithSpace(event: KeyboardEvent): void {
  const { key, repeat, target } = event;
  if (key !== " " || !(target instanceof HTMLDivElement) || !TICKED_BY_SPACE.includes(target.role ?? ""))
    return;
  event.preventDefault();
  if (!repeat) target.click();
}

/** The browser follows only a link that has an address, and ours have a handler instead. */
function followLinkWithEnter({ key, repeat, target }: KeyboardEvent): void {
  if (key !== "Enter" || repeat || !(target instanceof HTMLElement)) return;
  if (target.role === "link" && !target.hasAttribute("href")) target.click();
}
