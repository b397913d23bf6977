type SafeObject = Record<string, string>;

/**
 * The texts of a record under one level of keys, such as "cart.payment.errorMessage", fit for a crash report. Numbers
 * and switches are left out, and so is everything at or beneath the paths of `omitFields`.
 */
export function getCrashlyticsSafeObject(
  record: object,
  { omitFields = [], anonymizeFields = [] }: { omitFields?: string[]; anonymizeFields?: string[] } = {},
): SafeObject {
  return anonymize(strip(flatten(record), omitFields), anonymizeFields);
}

/** Leaves out what is at or beneath the paths, and every value that is not a text or an empty one. */
export function strip(record: Record<string, unknown>, paths: string[]): SafeObject {
  const stripped: SafeObject = {};
  for (const [key, value] of Object.entries(record)) {
    const isOmitted = paths.some((path) => key === path || key.startsWith(`${path}.`));
    if (typeof value === "string" && value !== "" && !isOmitted) stripped[key] = value;
  }
  return stripped;
}

/** Hides the value of each key that contains one of the paths. */
export function anonymize(record: SafeObject, paths: string[]): SafeObject {
  if (paths.length === 0) return record;
  return Object.fromEntries(
    Object.entries(record).map(([key, value]) => [
      key,
      paths.some((path) => key.includes(path)) ? "***" : value,
    ]),
  );
}

function flatten(record: object, prefix = "", flat: Record<string, unknown> = {}): Record<string, unknown> {
  for (const [key, value] of Object.entries(record)) {
    if (typeof value === "object" && value !== null) flatten(value, `${prefix}${key}.`, flat);
    else flat[prefix + key] = value;
  }
  return flat;
}
