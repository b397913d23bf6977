/*
 * Drives `Auth` and `Hub` against the test app's identity server, and checks both the session that
 * results and the events that the app is told. Most tests open the app, sign in or start with a
 * member, and then compare the recorded events in order. The later ones hold back or spoil the
 * server's answers, to show that a sign-out counts on the device at once while the pool hears of
 * it in its own time.
 */
import { setTimeout as wait } from "node:timers/promises";
import AsyncStorage from "@react-native-async-storage/async-storage";
import { openTestApp, type TestAppOptions } from "../../testing/openTestApp";
import { Auth, Hub } from "./auth";

const HOUR = 60 * 60 * 1000;

/**
 * Taken while the module loads, before a test opens an app.
 */
const plainFetch = globalThis.fetch;

/** Gives `run` the identity service of an app that has just started on the same device. */
async function restart(run: (auth: typeof Auth) => Promise<void>) {
  const watchedFetch = globalThis.fetch;
  // The first run's would take the second one's requests for its own.
  globalThis.fetch = plainFetch;
  // Fresh modules forget what `auth.ts` and the identity client held in memory, such as
  // `isConfigured`, so the new run depends on what was stored.
  await jest.isolateModulesAsync(() => run(require("./auth").Auth));
  globalThis.fetch = watchedFetch;
}

async function openWithEvents(options?: TestAppOptions) {
  const { server } = await openTestApp(options);
  const events: string[] = [];
  // Listening begins after the app has opened, so a member given in the options causes no "signIn"
  // here.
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
  // The password alone doesn't sign in a member who still owes a code.
  expect(events).toEqual([]);

  // A wrong code doesn't use up the attempt: the right one still works below.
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

  // `withCode` copies the error's name to `code`, which is what is matched here.
  await expect(Auth.signIn(email, "a guess")).rejects.toMatchObject({ code });
});

test("signing in ends the session of the member before", async () => {
  const { events } = await openWithEvents();
  await Auth.signIn("mia@example.com", "Mia-eats-1");

  await Auth.signIn("noah@example.com", "Noah-eats-2");

  // The client refuses a second sign-in, the emails differ, and so Mia is signed out first. Noah
  // then gets an SMS challenge, not a session, which is why no second "signIn" follows.
  expect(events).toEqual(["signIn", "signOut"]);
  expect((await Auth.currentSession()).isValid()).toBe(false);
});

test("signing in as the member who is signed in keeps their session", async () => {
  const { events } = await openWithEvents({ member: "mia@example.com" });

  // The capital M matters: emails are compared in lower case, and a mismatch would sign the member
  // out.
  expect(await Auth.signIn("Mia@example.com", "Mia-eats-1")).toMatchObject({ isSignedIn: true });
  expect(events).toEqual([]);
});

test("a member stays signed in when the app starts again", async () => {
  await openTestApp();
  await Auth.signIn("mia@example.com", "Mia-eats-1");

  await restart(async (auth) => {
    const session = await auth.currentSession();
    expect(session.getIdToken().payload.email).toBe("mia@example.com");
  });
});

test("a session is renewed each hour, until the pool ends it", async () => {
  const { server, events } = await openWithEvents({ now: "2026-03-02T12:00:00Z" });
  await Auth.signIn("mia@example.com", "Mia-eats-1");

  jest.setSystemTime(Date.now() + HOUR);
  expect((await Auth.currentSession()).isValid()).toBe(true);
  // "tokenRefresh" has no entry in `APP_NAMES`, so `Hub` passes it on under the client's own name.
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
  // Unlike `currentAuthenticatedUser`, this doesn't fail without a member: it gives a session
  // whose tokens are empty.
  const session = await Auth.currentSession();
  expect(session.isValid()).toBe(false);
  expect(session.getIdToken().getJwtToken()).toBeUndefined();
  expect(session.getIdToken().payload).toEqual({});
});

describe("a sign-out on a bad connection", () => {
  const signInAgain = () => Auth.signIn("mia@example.com", "Mia-eats-1");

  test("is done at once, and its late end leaves the next member signed in", async () => {
    const { server, events } = await openWithEvents({ member: "mia@example.com" });
    const revocation = server.holdNext("RevokeToken");
    // Loses the race unless the sign-out waits for the held answer. Without `ref`, the timer that
    // is left over doesn't keep the process running.
    const patience = wait(10_000, "still waiting", { ref: false });
    expect(await Promise.race([Auth.signOut(), patience])).toBeUndefined();
    expect(events).toEqual(["signOut"]);
    await expect(Auth.currentAuthenticatedUser()).rejects.toThrow();

    await signInAgain();
    await revocation.asked;
    revocation.release();
    // That nothing happens can't be awaited, so the late answer gets a moment to do harm.
    await wait(50);
    expect(events).toEqual(["signOut", "signIn"]);
    expect((await Auth.currentSession()).isValid()).toBe(true);
  });

  test.each([
    { outcome: "renewed", answer: undefined },
    { outcome: "refused", answer: { status: 400, body: '{"__type":"NotAuthorizedException"}' } },
  ])("outlasts a renewal that is $outcome later, and so does the next sign-in", async ({ answer }) => {
    const { server, events } = await openWithEvents({ member: "mia@example.com" });
    // Without an `answer` the held request gets the server's usual one, which renews the session.
    const renewal = server.holdNext("GetTokensFromRefreshToken", answer);
    const renewing = Auth.renewSession();
    await renewal.asked;
    await Auth.signOut();
    await signInAgain();
    // Read before the old renewal ends, to show afterwards that the new member's token wasn't
    // replaced.
    const { payload } = (await Auth.currentSession()).getIdToken();

    renewal.release();
    // Even a renewal that the pool grants must fail for its caller, as its session has been signed
    // out meanwhile.
    await expect(renewing).rejects.toThrow();
    expect((await Auth.currentSession()).getIdToken().payload).toEqual(payload);
    // Events about tokens are left out, since only the order of signing out and in counts.
    expect(events.filter((event) => event.startsWith("sign"))).toEqual(["signOut", "signIn"]);
  });

  test("reaches the pool once that answers, even after a restart, and then leaves no token", async () => {
    const { server } = await openWithEvents({ member: "mia@example.com" });
    // The first two attempts fail in different ways, and the third gets a real answer.
    server.answerNext("RevokeToken", { unreachable: true });
    server.answerNext("RevokeToken", { status: 503 });
    const isTold = (times: number) => server.received("RevokeToken").length >= times;
    // Looks for the revoked token in everything that the device has stored, under whatever key.
    const isTokenGone = async () => {
      const [revocation] = server.received("RevokeToken");
      const entries = await AsyncStorage.multiGet(await AsyncStorage.getAllKeys());
      return !JSON.stringify(entries).includes(String(revocation?.Token));
    };

    await Auth.signOut();
    await until(() => isTold(1));
    // Each round reads the session, which gives the client an occasion to try again.
    await until(() => Auth.currentSession().then(() => isTold(2)));
    // The pool hasn't confirmed yet, so the token must still be there for another attempt.
    expect(await isTokenGone()).toBe(false);
    await restart((auth) => until(() => auth.currentSession().then(isTokenGone)));
    expect(isTold(3)).toBe(true);
  });

  test("reaches the pool although the device's list of earlier ones is damaged", async () => {
    const { server } = await openWithEvents({ member: "mia@example.com" });
    // A list that was cut off while being written, which doesn't parse as JSON.
    await AsyncStorage.setItem("ENDED_SESSIONS", '[{"address":');
    await restart((auth) => auth.signOut());
    await until(() => server.received("RevokeToken").length === 1);
  });
});

async function until(isSo: () => boolean | Promise<boolean>): Promise<void> {
  // Has no limit of its own: a condition that never comes true ends with the test's timeout.
  while (!(await isSo())) await wait(10);
}
