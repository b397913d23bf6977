import { renderHook, waitFor } from "@testing-library/react-native";
import { Hub } from "aws-amplify/utils";
import { crashReportStandIn } from "@/platform/crashReports/standIn";
import { openTestApp } from "../../testing/openTestApp";
import { openTestCheckout } from "../../testing/openTestCheckout";
import { Auth } from "../services/auth";
import { watchLog } from "../services/logger";
import { useIdentityEvents } from "./useIdentityEvents";

// Held before the load starts, the profile is still out when the sign-out comes. The hook already
// has the member's id from the identity service, so the orders go. The answer released afterwards
// must not sign the member in again.
test("a member who leaves before their profile has come leaves nothing behind", async () => {
  const { server, stores } = await openTestApp({ member: "mia@example.com" });
  const { MemberStore, PastOrdersStore } = stores;
  MemberStore.clearSessionData();
  const profile = server.holdNext("getProfile");
  const loading = MemberStore.loadProfile();
  await renderHook(() => useIdentityEvents(stores));
  await PastOrdersStore.loadOrders();
  expect(PastOrdersStore.orders).not.toHaveLength(0);

  await Auth.signOut();
  await waitFor(() => expect(PastOrdersStore.orders).toHaveLength(0));
  profile.release();
  await loading;
  expect(MemberStore.isSignedIn).toBe(false);
});

// The clock moves two hours on, so the session needs renewing, and three refusals use up the
// client's attempts. Waiting for the failure first proves that the start really went wrong before
// the profile came after all.
test("a member whose session couldn't be renewed at the start leaves nothing behind either", async () => {
  const { server, stores } = await openTestApp({ member: "mia@example.com" });
  const { MemberStore, PastOrdersStore } = stores;
  MemberStore.clearSessionData();
  jest.setSystemTime(Date.now() + 2 * 60 * 60 * 1000);
  // The identity client asks three times.
  for (let call = 0; call < 3; call++) server.answerNext("GetTokensFromRefreshToken", { status: 503 });
  await renderHook(() => useIdentityEvents(stores));
  await waitFor(() => expect(MemberStore.hasFailedToLoad).toBe(true));
  await waitFor(() => expect(MemberStore.isSignedIn).toBe(true));
  await PastOrdersStore.loadOrders();

  await Auth.signOut();

  expect(MemberStore.profile).toBeNull();
  expect(PastOrdersStore.orders).toHaveLength(0);
});

// Both rows end in the same hub event. Signing out through AuthStore counts as wanted and clears
// the session silently, while Auth alone leaves isSigningOut unset, so forgetMember takes the
// loseSession path, which tells the customer.
test.each([
  { who: "the member", isWanted: true, alert: undefined },
  { who: "the server", isWanted: false, alert: "You were signed out" },
])("a sign-out by $who takes the order away, and says: $alert", async ({ isWanted, alert }) => {
  const { CartStore, stores } = await openTestCheckout();
  await renderHook(() => useIdentityEvents(stores));
  await waitFor(() => expect(stores.MemberStore.loading).toBe(false));
  await (isWanted ? stores.AuthStore : Auth).signOut();
  expect(CartStore.isEmpty).toBe(true);
  expect(stores.AlertsStore.current?.title).toBe(alert);
});

test("each sign-in and sign-out brings flags of their own, a start only one set", async () => {
  const { server, stores } = await openTestApp({ member: "mia@example.com" });
  // Counts the flag requests the server has had: 1 after the start, 2 after the sign-out, 3 after
  // the sign-in. Mounting the hook adds none, as it renews flags on hub events alone.
  const getAnswers = () => server.received("launchDarklyFeatureFlags").length;
  await renderHook(() => useIdentityEvents(stores));
  await waitFor(() => expect(stores.MemberStore.loading).toBe(false));
  expect(getAnswers()).toBe(1);
  await stores.AuthStore.signOut();
  await waitFor(() => expect(getAnswers()).toBe(2));
  await stores.AuthStore.signIn({ email: "mia@example.com", password: "Mia-eats-1" });
  await waitFor(() => expect(getAnswers()).toBe(3));
});

test("a sign-in that is answered late finds nothing of whoever has signed in meanwhile, and they are told", async () => {
  const { server, stores } = await openTestApp();
  const { AlertsStore, AuthStore, MemberStore, PastOrdersStore } = stores;
  await renderHook(() => useIdentityEvents(stores));
  const { user } = await AuthStore.signIn({ email: "noah@example.com", password: "Noah-eats-2" });
  const answer = server.holdNext("RespondToAuthChallenge");
  const noahsSignIn = AuthStore.confirmSignIn({ user, code: server.messages.at(-1)?.code ?? "" });
  // Noah's confirmation has to be with the server before Mia begins, or his would not be the late
  // answer.
  await answer.asked;
  await AuthStore.signIn({ email: "mia@example.com", password: "Mia-eats-1" });
  await waitFor(() => expect(MemberStore.profile?.givenName).toBe("Mia"));
  await PastOrdersStore.loadOrders();
  expect(PastOrdersStore.orders).not.toHaveLength(0);

  answer.release();
  await noahsSignIn;
  // Noah's event finds Mia's id remembered, so replaceMember empties the stores and adds the alert
  // before his own profile is loaded.
  await waitFor(() => expect(MemberStore.profile?.givenName).toBe("Noah"));
  expect(PastOrdersStore.orders).toHaveLength(0);
  expect(AlertsStore.current?.title).toBe("You were signed out");
});

test("whoever signs in as somebody else keeps the order they began as a guest, and hears of no sign-out", async () => {
  const { server, stores, CartStore } = await openTestCheckout({ member: undefined });
  const { AlertsStore, AuthStore, MemberStore } = stores;
  await renderHook(() => useIdentityEvents(stores));
  server.answerNext("getProfile", { errors: [{ message: "Profiles are resting" }] });
  await AuthStore.signIn({ email: "mia@example.com", password: "Mia-eats-1" });
  // Seeing the error means that Mia's request has used up the prepared refusal, so Noah's profile
  // gets a normal answer.
  await waitFor(() => expect(MemberStore.error).toBe("Profiles are resting"));

  const { user } = await AuthStore.signIn({ email: "noah@example.com", password: "Noah-eats-2" });
  await AuthStore.confirmSignIn({ user, code: server.messages.at(-1)?.code ?? "" });
  await waitFor(() => expect(MemberStore.profile?.givenName).toBe("Noah"));
  // A pass through replaceMember would have left its alert here.
  expect(AlertsStore.current).toBeNull();
  expect(CartStore.isEmpty).toBe(false);
});

test("a guest who mistypes their password keeps their order", async () => {
  const { stores } = await openTestApp();
  await renderHook(() => useIdentityEvents(stores));
  stores.OrderingContextStore.updateSettings({ orderType: "PICK_UP", restaurantId: "274" });
  // The refused sign-in ends with this.
  await Auth.signOut();
  // No member id was ever remembered for a guest, so forgetMember neither clears the session nor
  // reports it lost.
  expect(stores.OrderingContextStore.restaurantId).toBe("274");
});

test("a member is identified by the profile that is on its way, and not without one", async () => {
  const { server, stores } = await openTestApp({ member: "mia@example.com" });
  const { MemberStore } = stores;
  MemberStore.clearSessionData();
  const refusal = server.holdNext("getProfile", { errors: [{ message: "Try later" }] });
  await renderHook(() => useIdentityEvents(stores));
  refusal.release();
  await waitFor(() => expect(MemberStore.error).toBe("Try later"));
  // Identifying waits for isSignedIn, which a refused profile doesn't bring.
  expect(crashReportStandIn.userId).toBe("");

  const profile = server.holdNext("getProfile");
  MemberStore.loadProfile();
  const reports: unknown[] = [];
  const stopWatching = watchLog(({ message }) => reports.push(message));
  // The library's signedIn has to reach the hook as signIn: the awaited report is tracked just for
  // someone who has signed in this moment, not for a start.
  Hub.dispatch("auth", { event: "signedIn" });
  await profile.asked;
  profile.release();
  await waitFor(() => expect(reports).toContain("Analytics: User Signed In"));
  expect(crashReportStandIn.userId).toBe(MemberStore.profile?.encryptedMemberId);
  stopWatching();
});
