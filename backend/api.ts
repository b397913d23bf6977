import { readFileSync } from "node:fs";
import { join } from "node:path";
import { type GraphQLField, Kind, parse } from "graphql";
import { createSchema, createYoga } from "graphql-yoga";
import type { IdentityPool, Message } from "./identity/IdentityPool";
import { operations } from "./operations";
import { refuse } from "./refuse";
import type { Call } from "./steering";
import type { Tracking } from "./tracking";
import type { World } from "./world/createWorld";
import type { Member } from "./world/members";
import type { Schema } from "./world/schemaTypes";

/** What a resolver knows of the request it answers. */
export type RequestContext = {
  world: World;
  /** The member whose ID token came along; none on the public endpoint. */
  member: Member | undefined;
  /** The app's own id, made once at each of its starts. */
  groupSessionId: string | undefined;
  /** The server as the app reached it, for links; pictures are below `${address}/pictures/`. */
  address: string;
  now(): Date;
  identity: IdentityPool;
  sendMessage(message: Message): void;
  tracking: Tracking;
};

/** What a file of backend/operations exports: resolvers by type and field. */
export type Operations = {
  Query?: Resolvers<"Query">;
  Mutation?: Resolvers<"Mutation">;
  [type: string]: object | undefined;
};

type Resolvers<Root extends "Query" | "Mutation"> = {
  [Field in keyof Schema<Root>]?: (
    source: unknown,
    args: never,
    context: RequestContext,
  ) => Schema<Root>[Field] | Promise<Schema<Root>[Field]>;
};

type Endpoint = "public" | "private";
type Context = RequestContext & { endpoint: Endpoint };
type SchemaOptions = Parameters<typeof createSchema<Context>>[0];

const yoga = createYoga<Context>({
  schema: createApiSchema(),
  graphqlEndpoint: "/:endpoint/graphql",
  graphiql: false,
  landingPage: false,
  // Its check mixes two kinds of streams up in component tests.
  maxRequestBodySize: false,
});

export async function answerApiCall(request: Request, context: Context): Promise<Response> {
  return yoga.fetch(request, context);
}

/** The call in a request's body, as a test names it. */
export function describeApiCall({
  query,
  variables,
}: {
  query: string;
  variables?: Record<string, unknown>;
}): Call {
  const names = parse(query).definitions.flatMap((definition) => {
    if (definition.kind !== Kind.OPERATION_DEFINITION) return [];
    const [field] = definition.selectionSet.selections;
    return [definition.name?.value, field?.kind === Kind.FIELD ? field.name.value : undefined];
  });
  return { names: names.filter((name) => name !== undefined), variables: variables ?? {} };
}

function createApiSchema() {
  const typeDefs = readFileSync(join(__dirname, "schema.graphql"), "utf8");
  // A resolver states the types of its arguments, and the schema sees to it that they have them.
  const schema = createSchema<Context>({ typeDefs, resolvers: operations as SchemaOptions["resolvers"] });
  for (const root of [schema.getQueryType(), schema.getMutationType()]) {
    for (const field of Object.values(root?.getFields() ?? {})) guard(field);
  }
  return schema;
}

/** Lets an operation answer on the endpoint that its description names, and nobody but members on the private one. */
function guard(field: GraphQLField<unknown, Context>): void {
  const [, endpoint] = /Endpoint: (public|private|either)/.exec(field.description ?? "") ?? [];
  const { resolve } = field;
  if (!endpoint) {
    const endings = '"Endpoint: public.", "Endpoint: private." or "Endpoint: either."';
    throw new Error(`In schema.graphql the description of ${field.name} has to end with ${endings}`);
  }
  field.resolve = (source, args, context, info) => {
    const mustSignIn = context.endpoint === "private" || endpoint === "private";
    if (mustSignIn && !context.member) throw refuse("Please sign in again.", "UNAUTHENTICATED");
    if (context.endpoint === "private" && endpoint === "public") {
      throw refuse("This is for guests only.", "BAD_REQUEST");
    }
    if (!resolve) throw refuse(`Nothing in backend/operations answers ${field.name}`, "NOT_IMPLEMENTED");
    return resolve(source, args, context, info);
  };
}
