import { GraphQLError } from "graphql";

/** A refusal as the app gets it: `message` is shown to the user, `code` tells the app what to do. */
export function refuse(
  message: string,
  code: string,
  extensions: Record<string, unknown> = {},
): GraphQLError {
  return new GraphQLError(message, { extensions: { ...extensions, code } });
}
