/**
 * Writes a byte count in the largest unit that fits, up to MB, in steps of 1024.
 */
const UNITS = ["Bytes", "KB", "MB"];

export function formatBytes(bytes: number): string {
  // The logarithm of 0 is minus infinity, which picks no unit.
  if (bytes === 0) return "0 Bytes";
  const unit = Math.min(Math.floor(Math.log(bytes) / Math.log(1024)), UNITS.length - 1);
  return `${Number((bytes / 1024 ** unit).toFixed(2))} ${UNITS[unit]}`;
}
