import { deviceLocation } from "@/platform/location";
import type { Position } from "@/platform/location/contract";
import { inTime } from "@/time/inTime";

export type { Position } from "@/platform/location/contract";

/** What the device doesn't have to find out first. */
const KNOWN_MS = 3_000;
const MEASURED_MS = 20_000;
/** While the user decides. A phone's dialog stops the clock, a browser's doesn't. */
const DECIDED_MS = 60_000;

/** True when the app may know the position. Never asks the user. */
export function checkPermission(): Promise<boolean> {
  return answerOr(false, deviceLocation.hasPermission(), KNOWN_MS);
}

export function askForPermission(): Promise<boolean> {
  return answerOr(false, deviceLocation.askPermission(), DECIDED_MS);
}

export function getLastKnownLocation(): Promise<Position | null> {
  return answerOr(null, deviceLocation.getLastKnownPosition(), KNOWN_MS);
}

/** Measures the position anew. */
export function getLocation(): Promise<Position | null> {
  return answerOr(null, deviceLocation.getPosition(), MEASURED_MS);
}

/** Null when the app may not know the position: never asks the user. */
export async function getLocationIfAlreadyGrantedPermission(): Promise<Position | null> {
  if (!(await checkPermission())) return null;
  return (await getLastKnownLocation()) ?? (await getLocation());
}

/**
 * Asks the user for the permission when needed; null when refused. Only who has just asked for their position may also be
 * asked to turn the phone's location on.
 */
export async function getLocationWithPermissionCheck({
  mayAskToTurnOn = false,
} = {}): Promise<Position | null> {
  const isAllowed = (await checkPermission()) || (await askForPermission());
  if (!isAllowed) return null;
  // A phone with only its satellites on asks too, and finds its position also after a no.
  if (mayAskToTurnOn) await answerOr(undefined, deviceLocation.askToTurnOn(), DECIDED_MS);
  return getLocation();
}

/** A device that fails, or says nothing for too long, has no answer. */
function answerOr<Answer, Otherwise>(
  otherwise: Otherwise,
  answer: Promise<Answer>,
  limitMs: number,
): Promise<Answer | Otherwise> {
  return inTime(answer, limitMs, new Error("The device doesn't answer")).catch(() => otherwise);
}
