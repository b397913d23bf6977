import { deviceLocation } from "@/platform/location";
import type { Position } from "@/platform/location/contract";

export type { Position } from "@/platform/location/contract";

/** True when the app may know the position. Never asks the user. */
export function checkPermission(): Promise<boolean> {
  return deviceLocation.hasPermission().catch(() => false);
}

export function askForPermission(): Promise<boolean> {
  return deviceLocation.askPermission().catch(() => false);
}

export function getLastKnownLocation(): Promise<Position | null> {
  return deviceLocation.getLastKnownPosition().catch(() => null);
}

/** Measures the position anew. */
export function getLocation({ mayAskUser = true } = {}): Promise<Position | null> {
  return deviceLocation.getPosition({ mayAskUser }).catch(() => null);
}

/** Null when the app may not know the position: never asks the user. */
export async function getLocationIfAlreadyGrantedPermission(): Promise<Position | null> {
  if (!(await checkPermission())) return null;
  return (await getLastKnownLocation()) ?? (await getLocation({ mayAskUser: false }));
}

/** Asks the user when needed; null when refused. */
export async function getLocationWithPermissionCheck(): Promise<Position | null> {
  const isAllowed = (await checkPermission()) || (await askForPermission());
  return isAllowed ? getLocation() : null;
}
