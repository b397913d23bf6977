/*
 * Pins a marker's button to its map position, with a callout above it while its id is the map's
 * open one. The map holds that single id, so opening one marker closes another.
 */
import type { CSSProperties } from "react";
import type { MapMarkerProps } from "../contract";
import { useMap } from "./MapContext";
import { Pinned } from "./Pinned";

/** The most that CSS takes. */
const ABOVE_ALL = 2 ** 31 - 1;

const BUTTON: CSSProperties = {
  display: "block",
  padding: 0,
  border: 0,
  cursor: "pointer",
  textAlign: "left",
};
const CALLOUT: CSSProperties = {
  ...BUTTON,
  position: "absolute",
  bottom: "100%",
  left: "50%",
  translate: "-50%",
  boxSizing: "content-box",
  padding: 4,
  borderRadius: 12,
  background: "white",
  filter: "drop-shadow(0 2px 6px rgb(0 0 0 / 0.25))",
};
/**
 * Half of the turned square hangs below the callout's edge and shows as a downward point.
 */
const TIP: CSSProperties = {
  position: "absolute",
  bottom: -6,
  left: "calc(50% - 6px)",
  width: 12,
  height: 12,
  rotate: "45deg",
  background: "white",
};

export function MapMarker({
  id,
  position,
  label,
  zIndex,
  anchor,
  onPress,
  callout,
  children,
}: MapMarkerProps) {
  const { openMarkerId, openMarker } = useMap();
  const isOpen = openMarkerId === id;

  function handleClick(): void {
    // Sets the id rather than toggling it: a second press leaves the callout open and still calls
    // `onPress`.
    openMarker(id);
    onPress();
  }

  // The shift is in shares of the marker's own size: an anchor of 0.5 and 1 gives -50% and -100%,
  // so the bottom centre stands on the position. The callout is placed absolutely and doesn't add
  // to that size.
  return (
    <Pinned position={position} zIndex={isOpen ? ABOVE_ALL : zIndex}>
      <div style={{ position: "absolute", translate: `${-100 * anchor.x}% ${-100 * anchor.y}%` }}>
        <button aria-expanded={isOpen} aria-label={label} onClick={handleClick} style={BUTTON} type="button">
          {children}
        </button>
        {isOpen && (
          <button onClick={callout.onPress} style={{ ...CALLOUT, width: callout.width }} type="button">
            <span style={TIP} />
            {callout.content}
          </button>
        )}
      </div>
    </Pinned>
  );
}
