import { array, boolean, lazy, type ObjectShape, object, type Schema, string } from "yup";

export const integerStringSchema = string().matches(/^\d+$/, "Only numeric characters are allowed.");

export const restaurantIdSchema = string().matches(
  /^[1-9]\d{0,2}$/,
  "Restaurant ID must be a number between 1-999",
);

export const rIsoDateTime = /^\d{4}-\d{2}-\d{2}T\d{2}:\d{2}:\d{2}(\.\d+)?(Z|[+-]\d{2}(:?\d{2})?)$/;

/**
 * Tells variants apart whose values would otherwise be equal, which the flag service refuses: "prod-variant",
 * "au-prod-variant".
 */
export const variationSchema = string().nullable();

/** A record with free keys, each of whose values matches the schema. */
export const recordSchema = <ValueSchema extends Schema>(valueSchema: ValueSchema) =>
  lazy((record: unknown) =>
    object(Object.fromEntries(Object.keys(Object(record)).map((key) => [key, valueSchema]))),
  );

export const allowAndDenySchema = object({
  /** For what stands in neither list. */
  default: boolean(),
  allowList: array().of(string().defined()),
  denyList: array().of(string().defined()),
});

export const texts = array().of(string().defined());
export const digitTexts = array().of(integerStringSchema.defined());
export const textWidth = string().matches(/^\d+%$/, "Only numeric characters and percetange are allowed.");
export const isoDateTime = string().matches(rIsoDateTime, "Invalid date time string");

/** A record inside another. Absent it stays absent, where yup would fill in an empty one. */
export const innerRecord = <Fields extends ObjectShape>(fields: Fields) => object(fields).default(undefined);

export const DAYS = ["monday", "tuesday", "wednesday", "thursday", "friday", "saturday", "sunday"] as const;

const timeOfDay = /^([01]\d|2[0-3]):[0-5]\d$/;

/** A daily window in the restaurant's own time. */
export const storeTimeRange = innerRecord({
  start: string().matches(timeOfDay, "start must be HH:MM").required(),
  end: string().matches(timeOfDay, "end must be HH:MM").required(),
});

/** What the flag service may also hold empty, whatever the full value has to look like. */
export const emptyOr = <Full extends Schema, Empty extends Schema>(full: Full, empty: Empty) =>
  lazy((value: unknown) => (Object.keys(Object(value)).length > 0 ? full : empty));
