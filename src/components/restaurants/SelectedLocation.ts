import type { Position } from "@/stores/restaurants/distanceBetween";

/** The point from which distances are measured: a searched place, or where the device is. */
export type SelectedLocation = Position & { name?: string };
