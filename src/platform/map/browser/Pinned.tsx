/*
 * Projects a position once, then writes its place on the screen straight to the element as the
 * camera moves, so that moving the map needs no render of the markers.
 */
import { type ReactNode, useLayoutEffect, useRef } from "react";
import type { MapPosition } from "../contract";
import { project } from "./Camera";
import { useMap } from "./MapContext";

type PinnedProps = { position: MapPosition; zIndex?: number; children: ReactNode };

/** A point without a size that stays on its position as the camera moves. */
export function Pinned({ position: { latitude, longitude }, zIndex, children }: PinnedProps) {
  const { camera } = useMap();
  const pin = useRef<HTMLDivElement>(null);

  // Depends on the two numbers, so an equal position in a new object doesn't subscribe again. What
  // `follow` returns serves as the cleanup.
  useLayoutEffect(() => {
    const point = project({ latitude, longitude });
    return camera.follow(() => {
      const { x, y } = camera.toScreen(point);
      pin.current?.style.setProperty("translate", `${Math.round(x)}px ${Math.round(y)}px`);
    });
  }, [camera, latitude, longitude]);

  return (
    <div ref={pin} style={{ position: "absolute", top: 0, left: 0, zIndex }}>
      {children}
    </div>
  );
}
