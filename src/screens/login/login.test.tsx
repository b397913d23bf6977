/*
 * Plays the sign-in, sign-up and password reset through the app's real navigator, against a test
 * server whose answers can be queued, held back or cut off. The tests judge by what can be read on
 * screen, by the routes open in the root stack and by the requests the server received. The
 * helpers build on each other: `openScreens` draws the app, `openFlow` goes on to the sign-in
 * form, and the rest fill in and send one form. An answer has to be queued before the press that
 * asks for it.
 */
import { act, fireEvent, screen, waitFor } from "@testing-library/react-native";
import { runInAction } from "mobx";
import { unprotect } from "mobx-state-tree";
import { Linking } from "react-native";
import { useIdentityEvents } from "@/app/useIdentityEvents";
import { navigationService } from "@/navigation/navigationService";
import { Navigator } from "@/navigation/navigators/Navigator";
import type { RouteParams } from "@/navigation/routes";
import { pushStandIn } from "@/platform/push/standIn";
import { localStorage } from "@/services/localStorage";
import { logger } from "@/services/logger";
import { useRootStore } from "@/stores/RootStoreContext";
import { openTestApp, type TestAppOptions } from "../../../testing/openTestApp";
import { drawWithStores } from "../../../testing/openTestScreens";
import { arriveAt, button, fillIn, goBack, goTo, press } from "../../../testing/steps";
import { DISMISSED_KEY } from "./PushNotificationModal";

/**
 * A landing target with params, to show that both outlast the steps in between.
 */
const invitation = { landingScreen: "Join", landingParams: { group: "7f3a" } };

/**
 * The app starts at a fixed time, because the life of a code and the wait between two codes are
 * measured by the clock.
 */
const NOW = Date.parse("2026-03-11T12:00:00+11:00");
const MINUTE = 60_000;
/**
 * The message is looked for on screen, so it is worded like nothing the app says itself.
 */
const UNAVAILABLE = { errors: [{ message: "Profiles are resting" }] };
const CODE_SPENT = "This code is no longer valid. Please request a new one.";
const NO_ANSWER = /^We couldn’t reach Ardel’s/;
/**
 * A body that isn't JSON, as a server in front of the service would send it.
 */
const gatewayPage = { status: 502, body: "<html><body>Bad Gateway</body></html>" };

/** The screens, and what loads the profile after a sign-in. */
function Screens() {
  useIdentityEvents(useRootStore());
  return <Navigator />;
}

async function openScreens(options?: TestAppOptions) {
  const app = await openTestApp({ now: new Date(NOW), ...options });
  await drawWithStores(app.stores, <Screens />);
  // A function rather than a value, so that it gives the newest code at the time of the call, also
  // after a resend.
  return { ...app, lastCode: () => app.server.messages.at(-1)?.code ?? "" };
}

/** Over the splash, as a guest finds it. */
async function openFlow(params?: RouteParams["LoginFlow"]) {
  const app = await openScreens();
  // Puts the splash below the flow, so that a sign-in has two routes to clear away.
  await goTo("Login");
  // The params come last and can replace the initial screen, as the sign-up test does.
  await goTo("LoginFlow", { initialScreen: "AccountSignIn", ...params });
  await screen.findByTestId("login-flow-header");
  return app;
}

/**
 * Looks one level down: the first route of the container holds the app's root stack, whose route
 * names are wanted, lowest first.
 */
const getOpenRoutes = () => navigationService.getState()?.routes[0]?.state?.routes.map(({ name }) => name);
/**
 * Moves the clock without running any timers.
 */
const passTime = (milliseconds: number) => jest.setSystemTime(Date.now() + milliseconds);

/**
 * The capitals are needed: the shorthand turns the parameter names into the labels of the fields.
 */
async function signIn(Email: string, Password: string) {
  await fillIn({ Email, Password });
  await press("Sign in");
}

async function enterCode(code: string) {
  await fillIn({ "Authentication Code": code });
  await press("Sign in");
}

/**
 * The repeated password follows the first unless a test wants them to differ.
 */
async function resetPassword(code: string, password: string, repeated = password) {
  await fillIn({ "Reset Code": code, "Create New Password": password, "Confirm New Password": repeated });
  await press("Reset password");
}

/**
 * The address is typed into the sign-in form and not again: the reset screen has to take it over.
 */
async function requestResetCode(Email: string) {
  await fillIn({ Email });
  await press("Forgotten password?", "link");
  await press("Send reset code");
  await screen.findByText(`A reset password code was sent to ${Email}`);
}

// The permission outlives a single test, and some tests change it. Undetermined is the state in
// which the prompt has something to ask.
beforeEach(() => {
  pushStandIn.setPermission("notDetermined");
});

describe("the splash", () => {
  test("lets a guest browse once there is a menu", async () => {
    const { stores } = await openTestApp();
    const { MenuStore } = stores;
    await MenuStore.initializeMenu();
    const id = MenuStore.menu?.id ?? "";
    // A menu without categories doesn't count as one to browse, so the press below has to wait.
    MenuStore.restoreMenuFromSnapshot({ id, categories: [] });
    await drawWithStores(stores);
    await goTo("Login");
    await press("Browse our menu");
    expect(getOpenRoutes()).toEqual(["Main", "Login"]);

    // Forced, so that the load really asks the server although a menu is already there.
    await act(() => MenuStore.loadMenu(MenuStore.preferences, false, { force: true }));
    await waitFor(() => expect(getOpenRoutes()).toEqual(["Main"]));
  });

  test("tells a guest that the menu didn't come, instead of keeping them waiting", async () => {
    const { server, stores } = await openTestApp();
    await stores.MenuStore.initializeMenu();
    // The failure is expected here, so one call of each is kept out of the test's output.
    jest.spyOn(logger, "error").mockImplementationOnce(() => {});
    jest.spyOn(logger, "log").mockImplementationOnce(() => {});
    const answer = server.holdNext("getMenu", { errors: [{ message: "Down" }] });
    // The stores refuse changes from outside their actions; this lets the test empty the menus by
    // hand.
    unprotect(stores);
    runInAction(() => stores.MenuStore.menus.clear());
    await drawWithStores(stores);
    await goTo("Login");
    await press("Browse our menu");
    expect(getOpenRoutes()).toEqual(["Main", "Login"]);

    answer.release();
    await waitFor(() => expect(getOpenRoutes()).toEqual(["Main"]));
    expect(screen.getByText("We couldn't load the menu")).toBeTruthy();
  });

  test("keeps a guest waiting no longer than eight seconds for a menu that doesn't come", async () => {
    const { server, stores } = await openTestApp();
    await stores.MenuStore.initializeMenu();
    server.holdNext("getMenu");
    unprotect(stores);
    runInAction(() => stores.MenuStore.menus.clear());
    await drawWithStores(stores);
    await goTo("Login");
    await waitFor(() => expect(button("Browse our menu")).toBeEnabled());

    // Faked only now, since the wait above needs real timers. The two steps, 7999 ms and 1 ms, pin
    // the limit to exactly eight seconds.
    jest.useFakeTimers();
    await press("Browse our menu");
    await act(() => jest.advanceTimersByTimeAsync(7999));
    expect(getOpenRoutes()).toEqual(["Main", "Login"]);
    await act(() => jest.advanceTimersByTimeAsync(1));
    expect(getOpenRoutes()).toEqual(["Main"]);
    // Nothing has failed yet, the answer is merely late, so there is no error to show.
    expect(screen.queryByText("We couldn't load the menu")).toBeNull();
  });

  test("leaves an invited guest only the sign-in", async () => {
    await openScreens();
    await goTo("Login", invitation);
    await screen.findByText("Sign in or create an account");
    // Browsing would lead away from the group order, so the invitation takes that button away.
    expect(screen.queryByText("Browse our menu")).toBeNull();

    await press("Sign in or create an account");
    expect(await screen.findByText(/Sign in to join the group order/)).toBeTruthy();
  });

  test("keeps the invitation of a member whose profile hadn't come", async () => {
    // The member is signed in already, but the profile is still to come when the splash opens. The
    // invitation has to survive the change from guest to member.
    await openScreens({ member: "mia@example.com" });
    await goTo("Login", invitation);
    await press("Maybe later");
    await waitFor(() => expect(getOpenRoutes()).toEqual(["Main", "Join"]));
  });

  test("sends a member home", async () => {
    await openScreens({ member: "mia@example.com" });
    await goTo("Login");
    await waitFor(() => expect(getOpenRoutes()).toEqual(["Main"]));
  });
});

describe("signing in", () => {
  // No target means home. "Perks" is a tab, so the root stack shows "Main" alone, while
  // "AddReceipt" stands above it as a route of its own.
  test.each([
    { landingScreen: undefined, shown: "Home", open: ["Main"] },
    { landingScreen: "Perks", shown: "Perks", open: ["Main"] },
    { landingScreen: "AddReceipt", shown: "AddReceipt", open: ["Main", "AddReceipt"] },
  ])(
    "for $landingScreen ends on $shown, with nothing of the sign-in behind",
    async ({ landingScreen, shown, open }) => {
      // With this permission there is nothing to ask, so the prompt passes straight on to the
      // landing screen.
      pushStandIn.setPermission("provisional");
      await openFlow({ landingScreen });
      await signIn("mia@example.com", "Mia-eats-1");

      await arriveAt(shown);
      expect(getOpenRoutes()).toEqual(open);
    },
  );

  test("waits for the profile, and is not sent twice meanwhile", async () => {
    const { server } = await openFlow();
    expect(button("Sign in")).toBeDisabled();
    const profile = server.holdNext("getProfile");
    await signIn("mia@example.com", "Mia-eats-1");
    await waitFor(() => expect(server.received("getProfile")).toHaveLength(1));
    expect(button("Signing in...")).toBeDisabled();
    // The keyboard's submit key is a second way to send the form, and the disabled button alone
    // wouldn't stop it.
    await fireEvent(screen.getByLabelText("Password"), "submitEditing");

    profile.release();
    await screen.findByText("Maybe later");
    // One request in all, although the form was submitted twice.
    expect(server.received("InitiateAuth")).toHaveLength(1);
  });

  test("again, after the profile has failed, only loads the profile and keeps the order", async () => {
    const { server, stores } = await openFlow();
    // The password is accepted and just the profile fails, so the member is already signed in when
    // the form shows the error.
    server.answerNext("getProfile", UNAVAILABLE);
    await signIn("mia@example.com", "Mia-eats-1");
    await screen.findByText("Profiles are resting");
    await press("Go back");
    // Changes the order between the two attempts. Were the second treated as a new sign-in, the
    // restaurant could be lost.
    await act(() =>
      stores.OrderingContextStore.updateSettings({ orderType: "PICK_UP", restaurantId: "274" }),
    );

    await goTo("LoginFlow", { initialScreen: "AccountSignIn" });
    await screen.findByLabelText("Email");
    expect(screen.queryByText("Profiles are resting")).toBeNull();
    // The capital letter is on purpose: the same address in another case still counts as the same
    // member.
    await signIn("Mia@example.com", "Mia-eats-1");
    await screen.findByText("Maybe later");
    expect(stores.OrderingContextStore.restaurantId).toBe("274");
  });

  test.each([
    { left: "the form", steps: 1 },
    { left: "the whole flow", steps: 2 },
  ])("leads to the landing screen although $left was left meanwhile", async ({ steps }) => {
    // Goes in by the splash and the social screen, so that the form has a screen to go back to.
    // One step back then leaves the form, two close the flow.
    const { server } = await openScreens();
    await goTo("Login", invitation);
    await screen.findByText("Sign in or create an account");
    await press("Sign in or create an account");
    await press("Sign in");
    const profile = server.holdNext("getProfile");
    await signIn("mia@example.com", "Mia-eats-1");
    for (let step = 0; step < steps; step++) await press("Go back");

    // Released only after leaving, so the sign-in ends with its form gone and still has to find
    // the way to the invitation.
    profile.release();
    await press("Maybe later");
    await waitFor(() => expect(getOpenRoutes()).toEqual(["Main", "Join"]));
  });

  test("can be tried again as it is when the service couldn't be reached", async () => {
    const { server } = await openFlow();
    // The identity client tries three times by itself.
    for (let attempt = 0; attempt < 3; attempt++) server.answerNext("InitiateAuth", { unreachable: true });
    await signIn("mia@example.com", "Mia-eats-1");
    await screen.findByText(/check your connection and try again/);
    // Nothing is typed again: the form must keep its values and stay ready to send.
    await press("Sign in");
    expect(await screen.findByText("Maybe later")).toBeTruthy();
  });

  test("says so when the account is not yet verified", async () => {
    const { server } = await openFlow();
    const body = JSON.stringify({ __type: "UserNotConfirmedException", message: "User is not confirmed." });
    // Queued for the second request of a sign-in, the one that checks the password.
    server.answerNext("RespondToAuthChallenge", { status: 400, body });
    await signIn("mia@example.com", "Mia-eats-1");
    expect(await screen.findByText(/^Please verify your account/)).toBeTruthy();
  });

  test("refuses a wrong code and a run-out one, and sends a new one once a minute", async () => {
    const { lastCode, server } = await openFlow();
    await signIn("noah@example.com", "Noah-eats-2");
    await screen.findByText(/your mobile number •••• ••• \d{3}\.$/);
    // Takes a code that is wrong for certain: should the real one be 000000, it enters 000001.
    await enterCode(lastCode() === "000000" ? "000001" : "000000");
    await screen.findByText("Invalid code or auth state for the user.");
    // The refused code can't be sent again unchanged.
    expect(button("Sign in")).toBeDisabled();

    await press("Resend code", "link");
    await screen.findByText("Code resent to your mobile number");
    passTime(20_000);
    await press("Resend code", "link");
    // 20 of the 60 seconds have passed, which leaves 40. The server still counts two messages, the
    // first and one resend, so the early press sent nothing.
    await screen.findByText("You can resend the code in 40 seconds");
    expect(server.messages).toHaveLength(2);

    // Three minutes outlast the code, and also the wait before the next resend.
    passTime(3 * MINUTE);
    await enterCode(lastCode());
    await screen.findByText(CODE_SPENT);
    await press("Resend code", "link");
    await screen.findByText("Code resent to your mobile number");
    await enterCode(lastCode());
    expect(await screen.findByText("Maybe later")).toBeTruthy();
  });

  test("asks for a new code in plain words after a resend has failed", async () => {
    const { lastCode, server } = await openFlow();
    await signIn("noah@example.com", "Noah-eats-2");
    await screen.findByText("Resend code");
    // A resend starts a new sign-in, and this one fails at its first request.
    server.answerNext("InitiateAuth", { status: 400, body: '{"__type":"InternalErrorException"}' });
    await press("Resend code", "link");
    await screen.findByText(/^We couldn’t sign you in/);

    // No newer message has come, so this is the first code again. The failed resend has ended the
    // sign-in it belonged to, and the member is told so without the service's own wording.
    await enterCode(lastCode());
    expect(await screen.findByText(CODE_SPENT)).toBeTruthy();
  });

  // A gateway's page means the code never got through and still works. With a lost answer the
  // service has already used the code up, so the same press needs a new one.
  test.each([
    { failure: "a gateway's page", answer: gatewayPage, isCodeSpent: false },
    { failure: "a lost answer", answer: { cutOff: true } as const, isCodeSpent: true },
  ])("goes on with the next press after $failure", async ({ answer, isCodeSpent }) => {
    const { lastCode, server } = await openFlow();
    server.answerNext("RespondToAuthChallenge", answer);
    await signIn("noah@example.com", "Noah-eats-2");
    await screen.findByText(NO_ANSWER);
    await press("Sign in");
    await screen.findByText("Resend code");

    // The same failure a second time, now for the code instead of the password.
    server.answerNext("RespondToAuthChallenge", answer);
    await enterCode(lastCode());
    await screen.findByText(NO_ANSWER);
    await press("Sign in");
    expect(await screen.findByText(isCodeSpent ? CODE_SPENT : "Maybe later")).toBeTruthy();
  });
});

test("a sign-up needs consent, and leaves out a card that was removed", async () => {
  const { server } = await openFlow({ initialScreen: "AccountCreate" });
  await press("Add Zesta-Perks card", "link");
  await fillIn({
    "First Name": "Ada",
    "Last Name": "Byron",
    Email: "ada@example.com",
    "Mobile Number": "0412 345 678",
    "Create a Password": "Ada-eats-4",
    "Card number": "6001",
    "Verification code": "1",
  });
  // Removed after both fields were filled in, so that there is something to leave out.
  await press("Remove card", "link");
  await press("Create account now");
  // The first press sends nothing and points at the missing consent; the expected list below holds
  // a single request.
  await screen.findByText("Field must be checked");
  await press("Yes please", "checkbox");
  await press(/I agree/, "checkbox");
  expect(screen.queryByText("Field must be checked")).toBeNull();
  await press("Create account now");

  await screen.findByText(/verification link/);
  // The whole input is compared: the number has lost its spaces, and the removed card shows as two
  // empty strings.
  expect(server.received("signUpMember").map(({ input }) => input)).toEqual([
    {
      givenName: "Ada",
      familyName: "Byron",
      email: "ada@example.com",
      mobile: "0412345678",
      password: "Ada-eats-4",
      memberNumber: "",
      verifyPin: "",
      sendEmail: true,
    },
  ]);
});

describe("a password reset", () => {
  test("signs in a member of the former system, also when that takes a second press", async () => {
    const { lastCode, server, stores } = await openFlow();
    await requestResetCode("olive@example.com");
    // The two passwords differ, which has to be caught before anything is sent.
    await resetPassword(lastCode(), "Olive-eats-4", "Olive-eats-5");
    await screen.findByText("Passwords don't match");
    expect(server.received("ConfirmForgotPassword")).toEqual([]);

    // The reset itself succeeds and the sign-in that follows it fails. Pressing again with the
    // same code must still lead in.
    server.answerNext("InitiateAuth", { status: 400, body: '{"__type":"InternalErrorException"}' });
    await resetPassword(lastCode(), "Olive-eats-4");
    await screen.findByText(/^We couldn’t sign you in/);
    await resetPassword(lastCode(), "Olive-eats-4");

    await screen.findByText("Maybe later");
    expect(stores.MemberStore.profile?.email).toBe("olive@example.com");
    // Neither the splash nor the flow is left below the prompt.
    expect(getOpenRoutes()).toEqual(["Main", "PushNotificationModal"]);
  });

  test("can be asked for again after a gateway's page", async () => {
    const { server } = await openFlow();
    await fillIn({ Email: "mia@example.com" });
    await press("Forgotten password?", "link");
    // The identity client tries three times by itself.
    for (let attempt = 0; attempt < 3; attempt++) server.answerNext("ForgotPassword", gatewayPage);
    await press("Send reset code");
    await screen.findByText(NO_ANSWER);
    await press("Send reset code");
    expect(await screen.findByText(/^A reset password code was sent/)).toBeTruthy();
  });

  // After a cut-off answer the new password is already in force; in the other two cases the old
  // one still is. The app can't tell them apart, so a later press has to finish the job in each.
  test.each([
    { kind: "went through", answer: { cutOff: true } as const },
    { kind: "never arrived", answer: { unreachable: true } as const },
    { kind: "met a gateway's page", answer: gatewayPage },
  ])("whose answer was lost is finished by a later press where it $kind", async ({ answer }) => {
    const { lastCode, server, stores } = await openFlow();
    await requestResetCode("mia@example.com");
    // Kept from before the reset, as the later presses go on with the same code.
    const code = lastCode();
    server.answerNext("ConfirmForgotPassword", answer);
    await resetPassword(code, "Mia-eats-6");
    await screen.findByText(/^We couldn’t reach Ardel’s/);

    // The client tries three times by itself.
    for (let tries = 0; tries < 3; tries += 1) server.answerNext("InitiateAuth", { unreachable: true });
    await press("Reset password");
    // The message has to vanish first, otherwise the next line would find the old one and prove
    // nothing about this press.
    await waitFor(() => expect(screen.queryByText(/^We couldn’t reach Ardel’s/)).toBeNull());
    await screen.findByText(/^We couldn’t reach Ardel’s/);
    await press("Reset password");
    await screen.findByText("Maybe later");
    expect(stores.MemberStore.profile?.email).toBe("mia@example.com");
  });

  // A refusal is certain, so the title says the reset failed. Without an answer it may have gone
  // through, and the title leaves that open.
  test.each([
    {
      kind: "is refused",
      answer: { status: 400, body: '{"__type":"ExpiredCodeException","message":"This code is too old."}' },
      says: { title: "We couldn't reset your password.", body: "This code is too old." },
    },
    {
      kind: "gets no answer",
      answer: { cutOff: true } as const,
      says: { title: "Your password may not have been reset.", body: /^We couldn’t reach Ardel’s/ },
    },
  ])("that $kind after the whole flow was left is said by an alert", async ({ answer, says }) => {
    const { lastCode, server } = await openFlow();
    await requestResetCode("mia@example.com");
    const reset = server.holdNext("ConfirmForgotPassword", answer);
    await resetPassword(lastCode(), "Mia-eats-6");
    // Waits until the request has reached the server; left any earlier, the flow might not have
    // sent it.
    await reset.asked;
    // Takes the form away, so the result has no screen of its own to appear on.
    await goTo("Main");
    reset.release();
    await screen.findByText(says.title);
    expect(screen.getByText(says.body)).toBeTruthy();
  });

  // Both addresses must see the same texts at every step, or the form would tell who is a member.
  test.each(["mia@example.com", "nobody@example.com"])(
    "doesn't tell whether %s has an account",
    async (email) => {
      const { lastCode } = await openFlow();
      await requestResetCode(email);
      await press("Resend code", "link");
      await screen.findByText("Code resent to your email address");
      await resetPassword(lastCode() === "000000" ? "000001" : "000000", "Guessing-1");
      expect(await screen.findByText("Invalid verification code provided, please try again.")).toBeTruthy();
    },
  );
});

describe("the question for a mobile number", () => {
  async function signInWithoutMobile(params?: RouteParams["LoginFlow"]) {
    const app = await openFlow(params);
    // Emptied on the server after the app has opened but before the sign-in, so the profile
    // arrives without a number.
    Object.assign(app.server.world.members[0]!, { mobile: "" });
    await signIn("mia@example.com", "Mia-eats-1");
    await screen.findByText("Sorry to interrupt Mia!");
    return app;
  }

  test("can be answered again after a failure, and leads on to the landing screen", async () => {
    const landingParams = { group: "7f3a" };
    const { server, stores } = await signInWithoutMobile({ landingScreen: "Join", landingParams });
    // Fails one update. The second press sends the same number without its being typed again.
    server.answerNext("updateProfileMember", { errors: [{ message: "Not now" }] });
    await fillIn({ "Mobile Number": "0412345678" });
    await press("Update Profile");
    await screen.findByText("Not now");
    await press("Update Profile");
    await press("Maybe later");

    await waitFor(() => expect(getOpenRoutes()).toEqual(["Main", "Join"]));
    expect(navigationService.getCurrentParams()).toEqual(landingParams);
    // Compares just the end, since the stored number may begin differently from the typed
    // 0412345678.
    expect(stores.MemberStore.profile?.mobile).toMatch(/412345678$/);
  });

  // The header's button and the phone's key take different ways through the code but must end
  // alike.
  test.each([
    { by: "the header", leave: () => press("Back") },
    { by: "the phone's key", leave: goBack },
  ])("signs out whoever goes back by $by, and lets them go on as a guest", async ({ leave }) => {
    const { stores } = await signInWithoutMobile();
    await leave();
    await press("Continue");
    expect(stores.MemberStore.isSignedIn).toBe(false);
    expect(getOpenRoutes()).toEqual(["Main"]);
  });

  test("is not put without a profile, and goes by itself when that comes with a number", async () => {
    const { lastCode, server } = await openFlow();
    await signIn("noah@example.com", "Noah-eats-2");
    await screen.findByText("Resend code");
    // The app and the screen both ask for it, unless one load replaces the other in time.
    for (const _ of ["app", "screen"]) server.answerNext("getProfile", UNAVAILABLE);
    await enterCode(lastCode());
    await screen.findByText("We couldn't load your profile");
    // Without a profile it isn't known whether a number is missing, so the question must not be
    // put.
    expect(screen.queryByLabelText("Mobile Number")).toBeNull();

    // One of the two queued failures may still be waiting, so a single retry might fail as well.
    // It presses whenever the button is there, with half a second between for the load to finish.
    await waitFor(
      async () => {
        const retry = screen.queryByText("Try again");
        if (retry) await fireEvent.press(retry);
        expect(screen.getByText("Maybe later")).toBeTruthy();
      },
      { interval: 500 },
    );
    expect(getOpenRoutes()).toEqual(["Main", "PushNotificationModal"]);
  });

  test("waits for the sheet that covered the tab when the profile came", async () => {
    const { server, stores } = await openScreens({ member: "mia@example.com" });
    await goTo("DietaryPreferencesSheet");
    Object.assign(server.world.members[0]!, { mobile: "" });
    // The profile arrives while the sheet is on top; the route must not change until that has been
    // closed.
    await act(() => stores.MemberStore.loadProfile());
    expect(navigationService.getCurrentRoute()).toBe("DietaryPreferencesSheet");

    await goBack();
    expect(await screen.findByText("Sorry to interrupt Mia!")).toBeTruthy();
  });
});

describe("the push prompt", () => {
  async function openPrompt() {
    await goTo("PushNotificationModal");
  }

  test("opens the settings, and goes on without waiting for them", async () => {
    // Cleared first, so that calls from other tests don't count towards the single one expected
    // below.
    const openSettings = jest.spyOn(Linking, "openSettings").mockClear().mockResolvedValue();
    await openScreens({ member: "mia@example.com" });
    await openPrompt();
    await press("Turn on notifications");
    await waitFor(() => expect(getOpenRoutes()).toEqual(["Main"]));
    expect(openSettings).toHaveBeenCalledTimes(1);
    // Turning notifications on is not putting them off, so no dismissal is stored.
    expect(await localStorage.getItem(DISMISSED_KEY)).toBeNull();
  });

  test("goes on to the landing screen when the back key closes it", async () => {
    await openScreens({ member: "mia@example.com" });
    await goTo("PushNotificationModal", invitation);
    await screen.findByText("Maybe later");
    await goBack();
    await waitFor(() => expect(getOpenRoutes()).toEqual(["Main", "Join"]));
    // Going back leaves the question open for another time, unlike "Maybe later".
    expect(await localStorage.getItem(DISMISSED_KEY)).toBeNull();
  });

  test("is not shown again once it was put off", async () => {
    await openScreens({ member: "mia@example.com" });
    await openPrompt();
    await press("Maybe later");
    // The second time the prompt finds the stored dismissal and passes on without a press.
    await openPrompt();
    await waitFor(() => expect(getOpenRoutes()).toEqual(["Main"]));
  });
});
