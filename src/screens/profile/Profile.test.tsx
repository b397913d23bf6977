/*
 * Drives the profile screens in the test app against a test server: a test opens the app as a
 * member, presses and types, then checks the screen, the stores and the requests that the server
 * received. openProfile sets the scene, and letNoahSignIn swaps the member in the middle of a
 * test. That swap matters because saves and deletions can end late, and must not touch whoever has
 * signed in since.
 */
import { setTimeout as wait } from "node:timers/promises";
import { DateTimePickerAndroid } from "@react-native-community/datetimepicker";
import { act, fireEvent, screen, waitFor } from "@testing-library/react-native";
import { when } from "mobx";
import { Linking } from "react-native";
import { navigationService } from "@/navigation/navigationService";
import { sessionStorage } from "@/platform/identity/sessionStorage";
import { recaptcha } from "@/platform/recaptcha/standIn";
import { Auth, Hub } from "@/services/auth";
import type { TestAppOptions } from "../../../testing/openTestApp";
import { openTestScreens } from "../../../testing/openTestScreens";
import { startSession } from "../../../testing/startSession";
import { arriveAt, button, choose, fillIn, goTo, press } from "../../../testing/steps";

const { getCurrentRoute } = navigationService;
const openDatePicker = jest.mocked(DateTimePickerAndroid.open);
/**
 * Names of the routes at the root; the next helper gives those nested in the first of them. A
 * guest at the login has "App" here and "Main", "Login" there.
 */
const listOpen = () => navigationService.getState()?.routes.map(({ name }) => name);
const listOpenScreens = () => navigationService.getState()?.routes[0]?.state?.routes.map(({ name }) => name);

async function openProfile(options?: TestAppOptions) {
  // The options are spread last, so a test can replace the member, as the birthday tests do.
  const app = await openTestScreens({ member: "mia@example.com", ...options });
  await goTo("Profile");
  await screen.findByText("Member number");
  // Waits until the store has finished loading, so that a late profile can't change the screen in
  // the middle of a test.
  await act(() => when(() => !app.stores.MemberStore.loading));
  return app;
}

/** As the app does when it hears that Mia has signed out, and Noah in. */
async function letNoahSignIn({ server, stores }: Awaited<ReturnType<typeof openTestScreens>>) {
  stores.clearSessionData();
  // The new session has to be in storage before the profile is loaded, since the load is meant to
  // fetch the member it belongs to.
  for (const [key, value] of startSession(server, "noah@example.com"))
    await sessionStorage.setItem(key, value);
  await stores.MemberStore.loadProfile();
  // Makes sure that the swap worked. Otherwise a test that expects no request for the next member
  // could pass without there being one.
  expect(stores.MemberStore.profile?.givenName).toBe("Noah");
}

// The mock is shared by the tests, and some read its last call or count its calls.
afterEach(() => openDatePicker.mockClear());

// The first three leave the guest at the login, on top of Main. The email editor and the deletion
// sheet leave only Main.
test.each([
  { route: "Profile", open: ["Main", "Login"] },
  { route: "PaymentMethods", open: ["Main", "Login"] },
  { route: "CommunicationPreferences", open: ["Main", "Login"] },
  { route: "ProfileEditEmail", open: ["Main"] },
  { route: "DeleteAccountSheet", open: ["Main"] },
] as const)("a guest who is sent to $route has $open open", async ({ route, open }) => {
  await openTestScreens();
  await goTo(route);
  await waitFor(() => expect([listOpen(), listOpenScreens()]).toEqual([["App"], open]));
});

describe("a text", () => {
  test.each([
    {
      row: "First name",
      bad: "M",
      message: "Name must be at least 2 characters",
      input: { givenName: "Mila" },
    },
    { row: "Last name", bad: "", message: "Last name is required", input: { familyName: "Rossi" } },
    {
      row: "Email",
      bad: "mia",
      message: "Please provide a valid email address",
      input: { email: "m@example.com" },
    },
    {
      row: "Mobile",
      bad: "0491 570",
      message: "Please provide a valid mobile number",
      input: { mobile: "0491570110" },
    },
    {
      row: "Postcode",
      bad: "300",
      message: "Please provide a valid Australian postcode",
      input: { postcode: "" },
    },
  ])("$row is saved once it is valid", async ({ row, bad, message, input }) => {
    const { server, stores } = await openProfile();
    await press(row);
    await fillIn({ [row]: bad });
    await press("Apply");
    await screen.findByText(message);
    // The refused text locks the button until it is changed.
    expect(button("Apply")).toBeDisabled();

    // The input has a single field, so its first value is what to type. For the postcode that is
    // an empty text, which is valid although "300" is not.
    await fillIn({ [row]: Object.values(input)[0] });
    await press("Apply");
    await arriveAt("Profile");
    // Exactly one request, so the bad text never went out. The token is only checked for being a
    // string.
    expect(server.received("updateProfileMember")).toEqual([
      { input: { ...input, token: expect.any(String) }, useEnterprise: true, platform: "android" },
    ]);
    expect(stores.MemberStore.profile).toMatchObject(input);
  });

  test("that waits for reCAPTCHA at a sign-out doesn't reach the next member", async () => {
    const app = await openProfile();
    // Replaced by the promise's own resolve as soon as the promise below is created, so that the
    // test decides when reCAPTCHA answers.
    let giveToken = (_token: string) => {};
    const execute = jest.spyOn(recaptcha, "execute").mockReturnValueOnce(
      new Promise((resolve) => {
        giveToken = resolve;
      }),
    );
    await press("First name");
    await fillIn({ "First name": "Mila" });
    await press("Apply");
    // The save must already be waiting for its token when the member changes, or the test would
    // prove nothing.
    await waitFor(() => expect(execute).toHaveBeenCalled());
    await act(() => letNoahSignIn(app));

    giveToken("dev-recaptcha:update_profile:1");
    // A request that should not be sent can't be waited for, so this gives a wrong one time to
    // arrive.
    await act(() => wait(500));
    expect(app.server.received("updateProfileMember")).toEqual([]);
  });

  test("that the server refuses shows why until it is changed", async () => {
    const refusal = "There is already an account with this email address.";
    await openProfile();
    await press("Email");
    await fillIn({ Email: "noah@example.com" });
    await press("Apply");
    await screen.findByText(refusal);
    // Sending the same address again is blocked after a refusal, unlike after the lost request in
    // the next test.
    await waitFor(() => expect(button("Apply")).toBeDisabled());

    await fillIn({ Email: "noah2@example.com" });
    await waitFor(() => expect(button("Apply")).toBeEnabled());
    expect(screen.queryByText(refusal)).toBeNull();
  });

  test("that didn't reach the server can be sent again as it is", async () => {
    const { server, stores } = await openProfile();
    await press("Last name");
    await fillIn({ "Last name": "Russo" });
    // Only the next request fails, so the second press succeeds with the text untouched.
    server.answerNext("updateProfileMember", { status: 502 });
    await press("Apply");
    await screen.findByText(/check your connection and try again/);
    await press("Apply");
    await waitFor(() => expect(stores.MemberStore.profile?.familyName).toBe("Russo"));
  });

  test.each([
    { row: "First name", flag: "disable-change-of-first-name", detail: "first name" },
    { row: "Mobile", flag: "disable-change-of-mobile", detail: "mobile number" },
  ])("$row is locked by its flag", async ({ row, flag, detail }) => {
    await openProfile({ flags: { [flag]: true } });
    await press(row);
    expect(
      screen.getByText(`If you need to update your ${detail}, please contact care@example.com`),
    ).toBeOnTheScreen();
    // The locked row explains itself in place and doesn't open the editor.
    expect(getCurrentRoute()).toBe("Profile");
  });
});

describe("a choice from a list", () => {
  async function change(row: string, name: string): Promise<void> {
    await press(row);
    await choose(name);
  }

  test("is saved after a pause, each row's last one, also when the screen has closed", async () => {
    const { server } = await openProfile();
    // Three changes make two requests: the second gender replaces the first, while the state is
    // saved separately.
    await change("Gender", "Male");
    await change("Gender", "Indeterminate");
    await change("State", "Select one");
    // The row shows the new choice without waiting for the server.
    expect(button("Gender")).toHaveTextContent(/Indeterminate/);

    await press("Go back");
    await waitFor(() => expect(server.received("updateProfile")).toHaveLength(2));
    // The names in the list differ from the values sent: "Indeterminate" goes out as
    // "unspecified", and "Select one" as an empty state.
    expect(server.received("updateProfile")).toEqual([
      { input: { gender: "unspecified" } },
      { input: { state: "" } },
    ]);
  });

  test("is saved when the member leaves the screen at once, and then signs out", async () => {
    const { server, stores } = await openProfile();
    await change("Gender", "Male");
    await press("Go back");
    // Here the member leaves the screen and half a second passes before the sign-out, and the
    // choice is kept. In the later test that signs out right after choosing, it is dropped.
    await act(() => wait(500));
    await act(() => stores.clearSessionData());
    await waitFor(() => expect(server.received("updateProfile")).toEqual([{ input: { gender: "male" } }]));
  });

  test("that wasn't saved goes back to the stored one, with an alert", async () => {
    const { server } = await openProfile();
    server.answerNext("updateProfile", { errors: [{ message: "Not today" }] });
    await change("Gender", "Male");
    await screen.findByText("Not today");
    await press("Dismiss");
    // Back to what the member's stored profile holds, after the row had taken on the new choice.
    expect(button("Gender")).toHaveTextContent(/Female/);
  });

  test("that fails after the screen has closed is said by the app", async () => {
    const { server } = await openProfile();
    server.answerNext("updateProfile", { unreachable: true });
    await change("State", "NSW");
    await press("Go back");
    await screen.findByText("We couldn't save your state.");
  });

  test("that waits at a sign-out doesn't reach the next member", async () => {
    const app = await openProfile();
    await change("Gender", "Male");
    await act(() => letNoahSignIn(app));

    // Has to outlast the pause before a save, or the test would end before a leftover choice could
    // be sent.
    await wait(2500);
    expect(app.server.received("updateProfile")).toEqual([]);
  });
});

describe("the birthday", () => {
  const ONCE = "You can only enter your DOB once.";
  // This member has no birthday yet. The clock is fixed because age depends on it: on 11 March
  // 2026 somebody born on 3 May 2009 is 16.
  const openWithoutBirthday = () =>
    openProfile({ member: "noah@example.com", now: "2026-03-11T12:00:00+11:00" });
  // Android's picker is opened by a function call and renders nothing to press, so the tests take
  // the props of the latest call and run its callbacks themselves. The row has to be pressed
  // first, or there is no call to read.
  const picker = () => openDatePicker.mock.lastCall![0];
  const pick = (date: Date) => act(() => picker().onValueChange?.({} as never, date));

  test("of a minor is questioned once, and can be entered only once", async () => {
    const { server } = await openWithoutBirthday();
    await press("Birthday");
    await pick(new Date(2009, 4, 3));
    // Going back to check opens the picker again at the questioned date. Dismissing it then leaves
    // the row empty, so nothing has been saved so far.
    await press("CHECK YOUR DETAILS");
    expect(picker().value).toEqual(new Date(2009, 4, 3));
    await act(() => picker().onDismiss?.());
    expect(button("Birthday")).toHaveTextContent(/DD\/MM\/YYYY/);

    await press("Birthday");
    // This date makes a minor too, aged 15, but the question has been put once and the save goes
    // ahead. Months count from 0 in a Date, so the 4 is May, sent as 2010-05-03 and shown as
    // 03/05/2010.
    await pick(new Date(2010, 4, 3));
    await waitFor(() => expect(server.received("updateProfile")).toEqual([{ input: { dob: "2010-05-03" } }]));
    expect(button("Birthday")).toHaveTextContent(/03\/05\/2010/);
    await press("Birthday");
    expect(screen.getByText(ONCE)).toBeOnTheScreen();
  });

  test("that wasn't saved can be entered again", async () => {
    const { server } = await openWithoutBirthday();
    server.answerNext("updateProfile", { unreachable: true });
    await press("Birthday");
    await pick(new Date(1990, 0, 31));
    await screen.findByText("We couldn't save your birthday.");
    await press("Dismiss");

    await press("Birthday");
    expect(screen.queryByText(ONCE)).toBeNull();
    // Once for the entry that failed and once for the new try, so the second press did open the
    // picker.
    expect(openDatePicker).toHaveBeenCalledTimes(2);
  });
});

describe("deleting the account", () => {
  const FAILED = "Failed to delete your account. Please try again.";

  async function openSheet() {
    const app = await openProfile();
    // Forgets earlier calls, so that the checks on openURL see only what this test causes.
    jest.mocked(Linking.openURL).mockClear();
    await fireEvent.press(screen.getByText("click here"));
    return app;
  }

  test("has failed when the server says no, and the member stays", async () => {
    const { server, stores } = await openSheet();
    // The request itself succeeds and only its content says no, which must count as a failure just
    // the same.
    server.answerNext("deleteAccount", { data: { deleteAccount: { success: false } } });
    await press("Delete anyway");
    await screen.findByText(FAILED);
    expect(button("Delete anyway")).toBeEnabled();
    expect(stores.MemberStore.isSignedIn).toBe(true);
    expect(Linking.openURL).not.toHaveBeenCalled();
  });

  test("is done even if the sign-out then fails", async () => {
    const { server, stores } = await openSheet();
    const signOut = Auth.signOut;
    // The real sign-out still runs before the error is thrown, so the session is gone although the
    // call has failed.
    jest.spyOn(Auth, "signOut").mockImplementationOnce(async () => {
      await signOut();
      throw new Error("No answer");
    });
    await press("Delete anyway");
    await waitFor(() =>
      expect(Linking.openURL).toHaveBeenCalledWith(`${server.address}/site/account/deleted`),
    );
    await screen.findByLabelText("Are you a member?");
    // The same screens as for a guest who is sent to the profile.
    expect([listOpen(), listOpenScreens()]).toEqual([["App"], ["Main", "Login"]]);
    expect(stores.MemberStore.isSignedIn).toBe(false);
    expect(screen.queryByText(FAILED)).toBeNull();
  });

  // A lost answer leaves open whether the account is gone. The profile request settles it, and
  // either of these answers has to count as deleted.
  test.each([
    { who: "the identity pool", answer: {} },
    {
      who: "the API",
      answer: { errors: [{ message: "No such member", extensions: { code: "FORBIDDEN" } }] },
    },
  ])("is done too when only its answer was lost, and $who no longer knows the member", async ({ answer }) => {
    const { server, stores } = await openSheet();
    const { AlertsStore, CartStore, MenuStore } = stores;
    await MenuStore.loadMenu();
    // Puts something in the cart, so that the check for a single alert below also covers a cart
    // that isn't empty.
    CartStore.addOrderItem({ product: `${MenuStore.menu?.id}-1000702` });
    // Tells the stores of the sign-out as soon as the event comes, while the deletion may still be
    // running. Other auth events are ignored.
    const stopListening = Hub.listen(
      "auth",
      ({ payload }) => payload.event === "signOut" && stores.loseSession(),
    );
    server.answerNext("deleteAccount", { cutOff: true });
    server.answerNext("getProfile", answer);
    await press("Delete anyway");
    await screen.findByLabelText("Are you a member?");
    expect(screen.queryByText(FAILED)).toBeNull();
    // Compares the whole list, so an extra alert about the lost session would fail the test.
    expect(AlertsStore.alerts.map(({ title }) => title)).toEqual(["Your account was deleted"]);
    // Otherwise the listener would outlive the test and go on changing this app's stores at later
    // sign-outs.
    stopListening();
  });

  test("that ends late leaves the next member signed in", async () => {
    const app = await openSheet();
    // Holds the deletion's answer until release is called. Waiting for asked ensures that the
    // request has reached the server before the member is swapped.
    const deletion = app.server.holdNext("deleteAccount");
    await press("Delete anyway");
    await deletion.asked;
    await act(() => letNoahSignIn(app));
    deletion.release();
    await act(() => wait(500));
    // The session itself is read, not just the store, because a late sign-out would hit the tokens
    // of the new member.
    expect((await Auth.currentSession()).getIdToken().payload.email).toBe("noah@example.com");
    expect(Linking.openURL).not.toHaveBeenCalled();
  });
});
