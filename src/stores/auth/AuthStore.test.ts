import { openTestApp } from "../../../testing/openTestApp";

const SIGN_IN_FAILED = "We couldn’t sign you in. Please check your details and try again.";

const recaptcha = { token: "dev-recaptcha:sign_in:1", useEnterprise: true, platform: "android" };
const olive = { email: "olive@example.com", password: "Olive-eats-3" };

test("a member of the former system is moved and signed in", async () => {
  const { server, stores } = await openTestApp();

  const { user } = await stores.AuthStore.signIn({ ...olive, ...recaptcha });

  expect(user.isSignedIn).toBe(true);
  expect(server.received("migrate")).toEqual([
    { input: { username: olive.email, password: olive.password }, ...recaptcha },
  ]);
});

test("without a reCAPTCHA token nobody is moved", async () => {
  const { server, stores } = await openTestApp();

  await expect(stores.AuthStore.signIn(olive)).rejects.toThrow(SIGN_IN_FAILED);

  expect(server.received("migrate")).toEqual([]);
});

test.each([
  { code: "VALIDATION_ERROR", shown: "Your account is locked." },
  { code: "INTERNAL_SERVER_ERROR", shown: SIGN_IN_FAILED },
])("a move refused with $code shows: $shown", async ({ code, shown }) => {
  const { server, stores } = await openTestApp();
  server.answerNext("migrate", { errors: [{ message: "Your account is locked.", extensions: { code } }] });

  await expect(stores.AuthStore.signIn({ ...olive, ...recaptcha })).rejects.toThrow(shown);
});

test("a moved member who still can't sign in gets the general text", async () => {
  const { server, stores } = await openTestApp();
  server.answerNext("migrate", { data: { migrate: true } });

  await expect(stores.AuthStore.signIn({ ...olive, ...recaptcha })).rejects.toThrow(SIGN_IN_FAILED);
});

test("a wrong password shows the identity service's text", async () => {
  const { server, stores } = await openTestApp();

  await expect(
    stores.AuthStore.signIn({ email: "mia@example.com", password: "a guess", ...recaptcha }),
  ).rejects.toThrow("Incorrect username or password.");

  expect(server.received("migrate")).toEqual([]);
});

const nia = {
  email: "new@example.com",
  givenName: "Nia",
  familyName: "New",
  mobile: "0400000000",
  password: "Nia-eats-4",
  sendEmail: false,
};

test("a new member signs up once, then signs in and is asked for a code", async () => {
  const { stores } = await openTestApp();

  await stores.AuthStore.signUpMember(nia, recaptcha.token, true, "android");
  await expect(stores.AuthStore.signUpMember(nia, recaptcha.token, true, "android")).rejects.toThrow(
    "There is already an account with this email address.",
  );

  const { user } = await stores.AuthStore.signIn(nia);
  expect(user.challengeName).toBe("SMS_MFA");
});

test("a sign-up without reCAPTCHA tells why the server refuses it", async () => {
  const { server, stores } = await openTestApp();

  await expect(stores.AuthStore.signUp(nia)).rejects.toThrow("Please update the app to sign up.");

  expect(server.received("signUp")).toEqual([{ input: nia }]);
});

test("the credentials for catering orders are refreshed when the server says so", async () => {
  const { server, stores } = await openTestApp({ member: "mia@example.com" });
  const refresh = () => stores.AuthStore.refreshCateringOrderCredentials();

  expect(await refresh()).toMatchObject({ success: true });
  server.answerNext("refreshCateringOrderCredentials", { data: {} });
  expect(await refresh()).toEqual({ success: false });
});

test("a forgotten password is replaced with the code from the e-mail", async () => {
  const { server, stores } = await openTestApp();
  const username = olive.email;

  await expect(stores.AuthStore.forgotPassword(username)).rejects.toMatchObject({
    code: "UserNotFoundException",
  });
  await stores.AuthStore.forgotPasswordWithMigration(username, recaptcha.token, true, "android");
  await stores.AuthStore.forgotPasswordSubmit({
    username,
    code: server.messages.at(-1)?.code ?? "",
    newPassword: "Olive-eats-5",
    mobile: "0400000000",
  });
  const { user } = await stores.AuthStore.signIn({ email: username, password: "Olive-eats-5" });

  expect(user.isSignedIn).toBe(true);
  expect(server.received("ConfirmForgotPassword")).toEqual([
    expect.objectContaining({ ClientMetadata: { mobile: "0400000000", flow: "forgot-password" } }),
  ]);
});

test("a reset for an unknown address sends nothing and tells nothing", async () => {
  const { server, stores } = await openTestApp();

  await stores.AuthStore.forgotPasswordWithMigration("nobody@example.com", recaptcha.token, true, "android");

  expect(server.received("ForgotPassword")).toEqual([]);
});
