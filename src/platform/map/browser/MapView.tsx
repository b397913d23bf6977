/*
 * Draws the ground on a canvas and lays markers over it as elements, both led by one camera.
 * Mounting sizes the camera, shows the first region and reports readiness, then starts the drawing
 * and the gestures. Camera moves reach the followers directly, without a React render, while the
 * open marker's id is React state and reaches the markers through the context.
 */
import {
  type CSSProperties,
  useEffectEvent,
  useImperativeHandle,
  useLayoutEffect,
  useRef,
  useState,
} from "react";
import type { MapViewProps } from "../contract";
import { Camera } from "./Camera";
import { drawGround } from "./drawGround";
import { listenToGestures } from "./listenToGestures";
import { MapContext } from "./MapContext";
import { UserLocation } from "./UserLocation";

const FRAME: CSSProperties = {
  position: "absolute",
  inset: 0,
  isolation: "isolate",
  // With "hidden" the browser would scroll to a marker that gets the focus.
  overflow: "clip",
  cursor: "grab",
  touchAction: "none",
  userSelect: "none",
};

/** A map that needs neither an account nor a network. */
export function MapView({
  ref,
  initialRegion,
  showsUserLocation,
  onReady,
  onRegionChangeComplete,
  children,
}: MapViewProps) {
  const frame = useRef<HTMLElement>(null);
  const canvas = useRef<HTMLCanvasElement>(null);
  const [camera] = useState(() => new Camera());
  const [openMarkerId, openMarker] = useState<string>();

  useImperativeHandle(ref, () => ({
    fitTo(positions) {
      // Fitting closes an open callout; animating to a region leaves it open.
      openMarker(undefined);
      camera.fitTo(positions);
    },
    animateToRegion: (region, durationMs) => camera.animateTo(region, durationMs),
  }));

  // An effect event reads the latest props without being a dependency, so a new `initialRegion` on
  // a later render doesn't move the camera.
  const start = useEffectEvent(({ clientWidth, clientHeight }: HTMLElement) => {
    camera.resize(clientWidth, clientHeight);
    camera.show(initialRegion);
    onReady();
  });

  // Runs after every render, so the camera holds the latest callback. It stands before the effect
  // that shows the first region, so the callback is in place by then.
  useLayoutEffect(() => {
    camera.onRest = onRegionChangeComplete;
  });

  useLayoutEffect(() => {
    if (!frame.current || !canvas.current) return;
    start(frame.current);
    const stopDrawing = keepDrawn(canvas.current, camera);
    const stopListening = listenToGestures(frame.current, camera, () => openMarker(undefined));
    return () => {
      camera.stop();
      stopDrawing();
      stopListening();
    };
  }, [camera]);

  return (
    <section aria-label="Map" ref={frame} style={FRAME}>
      <canvas ref={canvas} style={{ position: "absolute", width: "100%", height: "100%" }} />
      <MapContext value={{ camera, openMarkerId, openMarker }}>
        {showsUserLocation && <UserLocation />}
        {children}
      </MapContext>
    </section>
  );
}

/** Returns what ends the drawing. */
function keepDrawn(canvas: HTMLCanvasElement, camera: Camera): () => void {
  const pen = canvas.getContext("2d");
  const sizes = new ResizeObserver(() => {
    const { clientWidth, clientHeight } = canvas;
    // Setting the width or height resets the pen's transform, so the scale below doesn't add up
    // over resizes. At a ratio of 2, a canvas 400 wide gets 800 pixels, while drawing still counts
    // to 400.
    canvas.width = clientWidth * devicePixelRatio;
    canvas.height = clientHeight * devicePixelRatio;
    pen?.scale(devicePixelRatio, devicePixelRatio);
    camera.resize(clientWidth, clientHeight);
  });
  sizes.observe(canvas);
  const stopFollowing = camera.follow(() => pen && drawGround(pen, camera));
  return () => {
    sizes.disconnect();
    stopFollowing();
  };
}
