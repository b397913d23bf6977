import type { Camera, Point } from "./Camera";

/** A finger that moves less has tapped. */
const TAP_SLOP = 6;
const DOUBLE_TAP = { withinMs: 300, withinPixels: 32, zoomMs: 250 };
/** So many pixels of a wheel double the scale. A pinch on a touchpad comes as a wheel too, in far smaller steps. */
const PIXELS_TO_DOUBLE = { wheel: 240, pinch: 70 };

/**
 * Lets fingers, mouse and wheel move the camera. `onTap` hears of taps on the ground, past markers and callouts.
 * Returns what ends the listening.
 */
export function listenToGestures(map: HTMLElement, camera: Camera, onTap: () => void): () => void {
  const fingers = new Map<number, Point>();
  let isDragging = false;
  let lastTap: (Point & { time: number }) | undefined;

  function locate({ clientX, clientY }: MouseEvent): Point {
    const { left, top } = map.getBoundingClientRect();
    return { x: clientX - left, y: clientY - top };
  }

  function handleDown(event: PointerEvent): void {
    if (event.button !== 0) return;
    // A sheet around the map would follow the finger too.
    event.stopPropagation();
    fingers.set(event.pointerId, locate(event));
    isDragging = fingers.size > 1;
  }

  function handleMove(event: PointerEvent): void {
    const from = fingers.get(event.pointerId);
    if (!from) return;
    const to = locate(event);
    if (!isDragging && distance(from, to) < TAP_SLOP) return;
    isDragging = true;
    // A drag that began on a marker doesn't end as a click on it.
    map.setPointerCapture(event.pointerId);
    fingers.set(event.pointerId, to);

    const other = [...fingers.values()].find((finger) => finger !== to);
    if (!other) camera.drag(from, to);
    else
      camera.drag(middle(from, other), middle(to, other), distance(to, other) / (distance(from, other) || 1));
  }

  function handleUp(event: PointerEvent): void {
    if (!fingers.delete(event.pointerId) || fingers.size > 0) return;
    if (isDragging) camera.rest();
    else if (event.type === "pointerup" && event.target instanceof HTMLCanvasElement) handleTap(event);
  }

  function handleTap(event: PointerEvent): void {
    const tap = { ...locate(event), time: event.timeStamp };
    const isSecond =
      lastTap &&
      tap.time - lastTap.time < DOUBLE_TAP.withinMs &&
      distance(tap, lastTap) < DOUBLE_TAP.withinPixels;
    lastTap = isSecond ? undefined : tap;
    if (isSecond) camera.zoomInAt(tap, DOUBLE_TAP.zoomMs);
    else onTap();
  }

  function handleWheel(event: WheelEvent): void {
    event.preventDefault();
    const pixel = locate(event);
    camera.drag(pixel, pixel, 2 ** (-event.deltaY / PIXELS_TO_DOUBLE[event.ctrlKey ? "pinch" : "wheel"]));
    camera.rest();
  }

  const listening = new AbortController();
  const { signal } = listening;
  map.addEventListener("pointerdown", handleDown, { signal });
  map.addEventListener("wheel", handleWheel, { signal, passive: false });
  window.addEventListener("pointermove", handleMove, { signal });
  window.addEventListener("pointerup", handleUp, { signal });
  window.addEventListener("pointercancel", handleUp, { signal });
  return () => listening.abort();
}

function distance(a: Point, b: Point): number {
  return Math.hypot(a.x - b.x, a.y - b.y);
}

function middle(a: Point, b: Point): Point {
  return { x: (a.x + b.x) / 2, y: (a.y + b.y) / 2 };
}
