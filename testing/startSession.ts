import { AUTH_KEY_PREFIX } from "aws-amplify/auth/cognito";
import { clientId } from "../backend/identity/IdentityPool";
import type { startingAccounts } from "../backend/identity/startingAccounts";
import type { LocalServer } from "../backend/server";

export type MemberEmail = (typeof startingAccounts)[number]["email"];

/** Signs a member in at the server. Gives the keys and values that the identity client keeps after a sign-in. */
export function startSession({ identity, world }: LocalServer, email: MemberEmail): [string, string][] {
  const member = world.members.find((other) => other.email === email);
  if (!member) throw new Error(`There is no member ${email}`);
  const { AccessToken, IdToken, RefreshToken } = identity.startSession(member);
  const client = `${AUTH_KEY_PREFIX}.${clientId}`;
  return [
    [`${client}.LastAuthUser`, member.id],
    [`${client}.${member.id}.accessToken`, AccessToken],
    [`${client}.${member.id}.idToken`, IdToken],
    [`${client}.${member.id}.refreshToken`, RefreshToken],
  ];
}
