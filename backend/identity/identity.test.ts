import { Auth } from "../../src/services/auth";
import { openTestApp } from "../../testing/openTestApp";

const mia = { email: "mia@example.com", password: "Mia-eats-1" };
const noah = { email: "noah@example.com", password: "Noah-eats-2" };

test("a member signs in with e-mail and password, and the token says who it is", async () => {
  await openTestApp();
  await Auth.signIn(mia.email, mia.password);

  const session = await Auth.currentSession();
  expect(session.getIdToken().payload).toMatchObject({ email: mia.email, token_use: "id" });
});

test.each([
  { who: "a member with a wrong password", email: mia.email, code: "NotAuthorizedException" },
  { who: "somebody unknown", email: "nobody@example.com", code: "UserNotFoundException" },
  { who: "a member of the old system", email: "olive@example.com", code: "UserNotFoundException" },
])("$who is refused with $code", async ({ email, code }) => {
  await openTestApp();
  await expect(Auth.signIn(email, "wrong")).rejects.toMatchObject({ code });
  await expect(Auth.currentAuthenticatedUser()).rejects.toThrow();
});

test("an account with SMS codes asks for the code, and takes no other", async () => {
  const { server } = await openTestApp();
  const challenge = await Auth.signIn(noah.email, noah.password);
  expect(challenge).toMatchObject({ challengeName: "SMS_MFA" });

  const code = server.messages.at(-1)?.code ?? "";
  const wrongCode = code === "000000" ? "000001" : "000000";
  await expect(Auth.confirmSignIn(challenge, wrongCode)).rejects.toMatchObject({
    name: "CodeMismatchException",
  });
  expect((await Auth.currentSession()).isValid()).toBe(false);

  await Auth.confirmSignIn(challenge, code);
  expect((await Auth.currentSession()).isValid()).toBe(true);
});

test("an expired session is renewed, unless it was ended", async () => {
  const { server } = await openTestApp({ now: "2026-03-02T12:00:00+11:00" });
  await Auth.signIn(mia.email, mia.password);

  jest.setSystemTime(new Date("2026-03-02T13:30:00+11:00"));
  const { exp = 0 } = (await Auth.currentSession()).getIdToken().payload;
  expect(new Date(exp * 1000)).toEqual(new Date("2026-03-02T14:30:00+11:00"));

  server.reset();
  jest.setSystemTime(new Date("2026-03-02T15:00:00+11:00"));
  expect((await Auth.currentSession()).isValid()).toBe(false);
});

test("the code from the e-mail sets a new password", async () => {
  const { server } = await openTestApp();
  await Auth.forgotPassword(mia.email);
  const code = server.messages.at(-1)?.code ?? "";
  const metadata = { mobile: "0400000001", flow: "forgot-password" };

  await expect(Auth.forgotPasswordSubmit(mia.email, "12345", "Mia-eats-2", metadata)).rejects.toMatchObject({
    name: "CodeMismatchException",
  });
  await Auth.forgotPasswordSubmit(mia.email, code, "Mia-eats-2", metadata);

  expect(server.received("ConfirmForgotPassword").at(-1)).toMatchObject({ ClientMetadata: metadata });
  await expect(Auth.signIn(mia.email, mia.password)).rejects.toThrow();
  await Auth.signIn(mia.email, "Mia-eats-2");
  expect((await Auth.currentSession()).isValid()).toBe(true);
});

test("after five wrong passwords even the right one has to wait a quarter of an hour", async () => {
  await openTestApp({ now: "2026-03-02T12:00:00+11:00" });
  for (let guess = 0; guess < 5; guess++) {
    await expect(Auth.signIn(mia.email, "wrong")).rejects.toThrow("Incorrect username or password.");
  }
  await expect(Auth.signIn(mia.email, mia.password)).rejects.toThrow("Password attempts exceeded");

  jest.setSystemTime(new Date("2026-03-02T12:15:00+11:00"));
  expect(await Auth.signIn(mia.email, mia.password)).toMatchObject({ isSignedIn: true });
});

test("a reset code runs out after an hour", async () => {
  const { server } = await openTestApp({ now: "2026-03-02T12:00:00+11:00" });
  await Auth.forgotPassword(mia.email);
  jest.setSystemTime(new Date("2026-03-02T13:00:00+11:00"));
  const reset = Auth.forgotPasswordSubmit(mia.email, server.messages.at(-1)?.code ?? "", "Mia-eats-2", {});
  await expect(reset).rejects.toMatchObject({ code: "ExpiredCodeException" });
});
