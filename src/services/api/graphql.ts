import type { DocumentDecoration, initGraphQLTada } from "gql.tada";
import type { introspection } from "./graphql-env";

/** An operation's text and those of the fragments that it needs, each once. */
type Texts = ReadonlySet<string>;

/**
 * Writes a document that the ordering API's schema checks: a field it lacks doesn't compile. Only the types are those of
 * gql.tada, whose own function would parse each document on the phone.
 */
export const graphql = ((text: string, fragments: Texts[] = []): Texts =>
  new Set([text, ...fragments.flatMap((fragment) => [...fragment])])) as unknown as initGraphQLTada<{
  disableMasking: true;
  introspection: introspection;
  scalars: { ID: string; JSON: unknown };
}>;

/** What the API is sent. */
export function getDocumentText(document: DocumentDecoration): string {
  return [...(document as Texts)].join("");
}

export type { DocumentDecoration, ResultOf, VariablesOf } from "gql.tada";
