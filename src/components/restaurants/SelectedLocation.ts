import type { Position } from "@/stores/restaurants/distanceBetween";
import type { selectedLocationPropTypes } from "../propTypes";

/** The point from which distances are measured: a searched place, or where the device is. */
export type SelectedLocation = selectedLocationPropTypes & Position;
