import { initGraphQLTada } from "gql.tada";
import type { introspection } from "./graphql-env";

/** Writes a document that the ordering API's schema checks: a field it lacks doesn't compile. */
export const graphql = initGraphQLTada<{
  disableMasking: true;
  introspection: introspection;
  scalars: { ID: string; JSON: unknown };
}>();

export type { ResultOf, VariablesOf } from "gql.tada";
