/** In degrees. */
export type Position = { latitude: number; longitude: number };

const EARTH_RADIUS = 6_371_000;

/** Great-circle distance, in whole metres. */
export function distanceBetween(from: Position, to: Position): number {
  const [fromLatitude, toLatitude] = [toRadians(from.latitude), toRadians(to.latitude)];
  const cosine =
    Math.sin(fromLatitude) * Math.sin(toLatitude) +
    Math.cos(fromLatitude) * Math.cos(toLatitude) * Math.cos(toRadians(to.longitude - from.longitude));
  // Rounding can carry the cosine of one and the same place past 1.
  return Math.round(Math.acos(Math.min(1, Math.max(-1, cosine))) * EARTH_RADIUS);
}

function toRadians(degrees: number): number {
  return (degrees * Math.PI) / 180;
}
