import { openTestApp, type TestAppOptions } from "../../testing/openTestApp";
import { Auth, Hub } from "./auth";

const HOUR = 60 * 60 * 1000;

async function openWithEvents(options?: TestAppOptions) {
  const { server } = await openTestApp(options);
  const events: string[] = [];
  Hub.listen("auth", ({ payload }) => events.push(payload.event));
  return { server, events };
}

test("a member with a phone signs in with the code from the SMS", async () => {
  const { server, events } = await openWithEvents();

  const challenge = await Auth.signIn("noah@example.com", "Noah-eats-2");
  const [sms] = server.messages;
  expect(challenge).toMatchObject({
    challengeName: "SMS_MFA",
    challengeParam: { CODE_DELIVERY_DESTINATION: expect.stringContaining(sms?.to.slice(-3) ?? "") },
  });
  expect(events).toEqual([]);

  await expect(Auth.confirmSignIn(challenge, "wrong", "SMS_MFA")).rejects.toMatchObject({
    name: "CodeMismatchException",
  });
  await Auth.confirmSignIn(challenge, sms?.code ?? "", "SMS_MFA");
  expect(events).toEqual(["signIn"]);
  expect((await Auth.currentSession()).getIdToken().payload.email).toBe("noah@example.com");
});

test.each([
  { email: "mia@example.com", code: "NotAuthorizedException" },
  { email: "nobody@example.com", code: "UserNotFoundException" },
])("a refused sign-in of $email says why: $code", async ({ email, code }) => {
  await openTestApp();

  await expect(Auth.signIn(email, "a guess")).rejects.toMatchObject({ code });
});

test("signing in ends the session of the member before", async () => {
  const { events } = await openWithEvents();
  await Auth.signIn("mia@example.com", "Mia-eats-1");

  await Auth.signIn("noah@example.com", "Noah-eats-2");

  expect(events).toEqual(["signIn", "signOut"]);
  expect((await Auth.currentSession()).isValid()).toBe(false);
});

test("signing in as the member who is signed in keeps their session", async () => {
  const { events } = await openWithEvents({ member: "mia@example.com" });

  expect(await Auth.signIn("Mia@example.com", "Mia-eats-1")).toMatchObject({ isSignedIn: true });
  expect(events).toEqual([]);
});

test("a member stays signed in when the app starts again", async () => {
  await openTestApp();
  await Auth.signIn("mia@example.com", "Mia-eats-1");

  await jest.isolateModulesAsync(async () => {
    const restarted: typeof import("./auth") = require("./auth");
    const session = await restarted.Auth.currentSession();
    expect(session.getIdToken().payload.email).toBe("mia@example.com");
  });
});

test("a session is renewed each hour, until the pool ends it", async () => {
  const { server, events } = await openWithEvents({ now: "2026-03-02T12:00:00Z" });
  await Auth.signIn("mia@example.com", "Mia-eats-1");

  jest.setSystemTime(Date.now() + HOUR);
  expect((await Auth.currentSession()).isValid()).toBe(true);
  expect(events).toEqual(["signIn", "tokenRefresh"]);

  // The pool forgets all sessions.
  server.reset();
  jest.setSystemTime(Date.now() + HOUR);
  expect((await Auth.currentSession()).isValid()).toBe(false);
  expect(events).toContain("signOut");
});

test("nobody is signed in after signing out", async () => {
  const { events } = await openWithEvents();
  await Auth.signIn("mia@example.com", "Mia-eats-1");

  await Auth.signOut();

  expect(events).toEqual(["signIn", "signOut"]);
  await expect(Auth.currentAuthenticatedUser()).rejects.toThrow();
  const session = await Auth.currentSession();
  expect(session.isValid()).toBe(false);
  expect(session.getIdToken().getJwtToken()).toBeUndefined();
  expect(session.getIdToken().payload).toEqual({});
});
