import type { LocalServer } from "../backend/server";
import type { Member } from "../backend/world/members";

type Caller = {
  /** Without one, a guest asks. */
  member?: Member;
  /** Tells the caller's app from others. */
  session?: string;
};

/** Sends an operation to the local server without the app. */
export async function askServer(
  server: LocalServer,
  query: string,
  variables: object = {},
  { member, session = "app-1" }: Caller = {},
) {
  const answer = await fetch(`${server.address}/${member ? "private" : "public"}/graphql`, {
    method: "POST",
    headers: {
      "content-type": "application/json",
      authorization: member ? server.identity.startSession(member).IdToken : "",
      "group-session-id": session,
    },
    body: JSON.stringify({ query, variables }),
  });
  return answer.json();
}
