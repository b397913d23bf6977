/*
 * Turns the introspected GraphQL schema into TypeScript types, looked up by name. A name leads to
 * a scalar, a union of enum values or a record, and the fields of a record lead through their list
 * and null wrappers back to further names.
 */
import type { introspection } from "../../src/services/api/graphql-env";

/** The TypeScript type of what schema.graphql calls `Name`: `Schema<"Restaurant">`, `Schema<"OrderInput">`. */
export type Schema<Name extends keyof Types> = Name extends keyof Scalars
  ? Scalars[Name]
  : Types[Name] extends { enumValues: infer Value }
    ? Value
    : Types[Name] extends { inputFields: infer Inputs extends readonly Field[] }
      ? RecordOf<{ [Input in Inputs[number] as Input["name"]]: Input }>
      : Types[Name] extends { fields: infer Fields extends Record<string, Field> }
        ? RecordOf<Fields>
        : never;

type Types = introspection["types"];
type Scalars = { ID: string; String: string; Int: number; Float: number; Boolean: boolean; JSON: unknown };
type Field = { name: string; type: unknown };
type Required = { type: { kind: "NON_NULL" } };

/** A field that the schema lets be null may also be left out. */
type RecordOf<Fields extends Record<string, Field>> = {
  /**
   * Mapping a key to `never` drops it, so each field lands in just one of the two halves.
   */
  [Name in keyof Fields as Fields[Name] extends Required ? Name : never]: ValueOf<Fields[Name]["type"]>;
} & {
  [Name in keyof Fields as Fields[Name] extends Required ? never : Name]?: ValueOf<Fields[Name]["type"]>;
};

/**
 * Null is the default, and a NON_NULL wrapper takes it away: `[Int!]` becomes `number[] | null`,
 * `[Int]!` becomes `(number | null)[]`.
 */
type ValueOf<Type> = Type extends { kind: "NON_NULL"; ofType: infer Inner }
  ? Present<Inner>
  : Present<Type> | null;

type Present<Type> = Type extends { kind: "LIST"; ofType: infer Item }
  ? ValueOf<Item>[]
  : Type extends { name: infer Name extends keyof Types }
    ? Schema<Name>
    : never;
