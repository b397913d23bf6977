export { MapMarker } from "./browser/MapMarker";
export { MapView } from "./browser/MapView";
