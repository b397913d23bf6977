import { ArraySchema, boolean, isSchema, ObjectSchema, Schema } from "yup";
import { catalogue } from "@/constants/flags/catalogue";
import type { FlagDefinition } from "@/constants/flags/defineFlags";
import type { FeatureFlags } from "@/constants/flags/FlagKey";
import type { StoreEnvironment } from "../environment";
import { reportFlag } from "./reportFlag";

const definitions: Partial<Record<string, FlagDefinition>> = catalogue;

/**
 * Turns off the flags of another kind than their schema names, such as a text in place of a list: readers would fail at
 * them. Whatever else a schema asks for is for the flag service to hold to.
 */
export function acceptFlags(delivered: FeatureFlags, logger: StoreEnvironment["logger"]): FeatureFlags {
  const accepted = Object.entries(delivered).map(([key, value]) => {
    // Off, whatever kind of value it has when it is on.
    if (value === null || value === false) return [key, value];
    const schema = key.startsWith("show-braze-") ? boolean() : definitions[key]?.schema;
    if (value !== undefined && isOfKind(schema, value)) {
      return [key, schema ? schema.cast(value, { assert: false }) : value];
    }
    reportFlag(logger, key, "has a value of the wrong kind");
    return [key, false];
  });
  return Object.fromEntries(accepted);
}

/**
 * A number will do for a text, "true" for true, and null for a missing field. Only a list or record that has to be there
 * may not be missing.
 */
function isOfKind(schema: unknown, value: unknown): boolean {
  const kind = isSchema(schema) ? schema.resolve({ value }) : undefined;
  if (kind instanceof ArraySchema) {
    return kind.isType(value) && (value ?? []).every((item: unknown) => isOfKind(kind.innerType, item));
  }
  if (kind instanceof ObjectSchema) {
    const isWhole = (record: object) =>
      Object.entries(kind.fields).every(([name, field]) =>
        isOfKind(field, Reflect.get(record, name) ?? undefined),
      );
    return kind.isType(value) && (!value || isWhole(value));
  }
  return value == null || !(kind instanceof Schema) || kind.isType(kind.cast(value, { assert: false }));
}
