import { createHash, createPrivateKey, randomUUID, sign, verify } from "node:crypto";

const lifetimeSeconds = 60 * 60;

/** What stands before the 32 bytes of an Ed25519 key in its PKCS #8 form. */
const KEY_PREFIX = Buffer.from("302e020100300506032b657004220420", "hex");

/** The same at each start, so that a device's tokens outlast a restart. It guards made-up members only. */
const key = createPrivateKey({
  key: Buffer.concat([KEY_PREFIX, createHash("sha256").update("local identity pool").digest()]),
  format: "der",
  type: "pkcs8",
});

/** The ID and access token of a member, good for an hour from `now`. `session` names the sign-in they stem from. */
export function issueTokens(
  member: { id: string; email: string },
  { clientId, session, now }: { clientId: string; session: string; now: Date },
) {
  const issuedAt = Math.floor(now.getTime() / 1000);
  const claims = {
    sub: member.id,
    origin_jti: session,
    jti: randomUUID(),
    iat: issuedAt,
    exp: issuedAt + lifetimeSeconds,
  };
  return {
    IdToken: toJwt({
      ...claims,
      token_use: "id",
      aud: clientId,
      "cognito:username": member.id,
      email: member.email,
    }),
    AccessToken: toJwt({ ...claims, token_use: "access", client_id: clientId, username: member.id }),
    ExpiresIn: lifetimeSeconds,
    TokenType: "Bearer",
  };
}

/** The member's id, if the text is an ID token of this server that has not expired. */
export function readIdToken(token: string, now: Date): string | undefined {
  const [header, payload, signature, ...rest] = token.split(".");
  if (!header || !payload || !signature || rest.length > 0) return undefined;
  const signed = Buffer.from(`${header}.${payload}`);
  if (!verify(null, signed, key, Buffer.from(signature, "base64url"))) return undefined;
  const claims = JSON.parse(Buffer.from(payload, "base64url").toString());
  const isCurrent = claims.exp * 1000 > now.getTime();
  return claims.token_use === "id" && isCurrent ? claims.sub : undefined;
}

function toJwt(claims: object): string {
  const header = Buffer.from(JSON.stringify({ alg: "EdDSA", typ: "JWT" })).toString("base64url");
  const payload = Buffer.from(JSON.stringify(claims)).toString("base64url");
  const signature = sign(null, Buffer.from(`${header}.${payload}`), key).toString("base64url");
  return `${header}.${payload}.${signature}`;
}
