/** -1 when `a` is the lower of two dotted versions, 1 when it is the higher, 0 when they are equal: "23" is "23.0.0". */
export function compareVersions(a: string, b: string): -1 | 0 | 1 {
  const left = a.split(".");
  const right = b.split(".");
  for (let position = 0; position < Math.max(left.length, right.length); position++) {
    const difference = toNumber(left[position]) - toNumber(right[position]);
    if (difference !== 0) return difference < 0 ? -1 : 1;
  }
  return 0;
}

/** A missing piece counts as 0, and so does one that isn't a number. */
function toNumber(piece = ""): number {
  return Number(piece) || 0;
}
