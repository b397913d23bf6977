export { MapMarker, MapView } from "@/platform/map";
export type { MapControl, MapRegion } from "@/platform/map/contract";
