/*
 * Shares a map's camera and open marker with what stands inside it; `useMap` throws elsewhere, so
 * callers need no null check.
 */
import { createContext, useContext } from "react";
import type { Camera } from "./Camera";

type MapState = { camera: Camera; openMarkerId?: string; openMarker: (id: string) => void };

export const MapContext = createContext<MapState | null>(null);

export function useMap(): MapState {
  const map = useContext(MapContext);
  if (!map) throw new Error("A marker must stand in a MapView");
  return map;
}
