/*
 * Watches the device's position while mounted and pins a dot to it, showing nothing until the
 * first position arrives.
 */
import { type CSSProperties, useEffect, useState } from "react";
import type { MapPosition } from "../contract";
import { Pinned } from "./Pinned";

/**
 * Shifting by half its size, 7 pixels, centres the dot on the position. Without pointer events, a
 * tap on it goes to whatever lies below.
 */
const DOT: CSSProperties = {
  position: "absolute",
  width: 14,
  height: 14,
  translate: "-50% -50%",
  borderRadius: "50%",
  background: "#1A73E8",
  boxShadow: "0 0 0 3px white, 0 0 0 12px rgb(26 115 232 / 0.2)",
  pointerEvents: "none",
};

export function UserLocation() {
  const [position, setPosition] = useState<MapPosition>();
  useEffect(() => {
    const watch = navigator.geolocation.watchPosition(({ coords }) => setPosition(coords));
    return () => navigator.geolocation.clearWatch(watch);
  }, []);

  if (!position) return null;
  return (
    <Pinned position={position}>
      <div aria-label="Your location" role="img" style={DOT} />
    </Pinned>
  );
}
