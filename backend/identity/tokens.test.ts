/*
 * Issues a token, loads the tokens module a second time and reads the token with that copy at the
 * same instant.
 */
import { issueTokens } from "./tokens";

test("a token is still good after a restart of the server", () => {
  const now = new Date("2026-03-05T12:00:00Z");
  const { IdToken } = issueTokens(
    { id: "1", email: "a@example.com" },
    { clientId: "app", session: "1", now },
  );
  jest.isolateModules(() => {
    const restarted: typeof import("./tokens") = require("./tokens");
    expect(restarted.readIdToken(IdToken, now)).toBe("1");
  });
});
