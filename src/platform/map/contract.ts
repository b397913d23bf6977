import type { ReactNode, Ref } from "react";

/** In degrees. */
export type MapPosition = { latitude: number; longitude: number };

/** A centre, and how many degrees are in view from edge to edge. */
export type MapRegion = MapPosition & { latitudeDelta: number; longitudeDelta: number };

/** Room that fitting leaves at the map's edges, so that a marker there shows whole. */
export const FIT_PADDING = { top: 72, right: 40, bottom: 32, left: 40 };

/** In the steps of web maps: 0 shows the world, and each doubles the scale. */
export const CLOSEST_ZOOM = 17;

export type MapControl = {
  /** Brings them all into view, without animation. */
  fitTo(positions: readonly MapPosition[]): void;
  animateToRegion(region: MapRegion, durationMs: number): void;
};

/** A map that fills its parent, which must have a size. */
export type MapViewProps = {
  ref: Ref<MapControl>;
  initialRegion: MapRegion;
  /** Only for an app that may know the position. The camera doesn't follow it. */
  showsUserLocation: boolean;
  /** From now on the camera can be moved. */
  onReady: () => void;
  /** The camera has come to rest, whoever moved it. */
  onRegionChangeComplete: (region: MapRegion) => void;
  /** Its markers. */
  children: ReactNode;
};

export type MapMarkerProps = {
  id: string;
  position: MapPosition;
  /** What a screen reader calls it. */
  label: string;
  /** Where markers overlap, the one with more lies on top, and takes the press. */
  zIndex: number;
  /** The point of the content that stands on the position, in shares of its width and height. */
  anchor: { x: number; y: number };
  /** A phone shows a picture of the content, and while this is on takes it anew all the time. */
  tracksContentChanges: boolean;
  onPress: () => void;
  /** Shows above the marker from a press on it to one elsewhere. It is one button. */
  callout: { content: ReactNode; width: number; onPress: () => void };
  children: ReactNode;
};
