import { when } from "mobx";
import type { Answer } from "../../../backend/steering";
import { openTestApp } from "../../../testing/openTestApp";
import { Auth, Hub } from "../../services/auth";
import { type LogLine, watchLog } from "../../services/logger";

const mia = { member: "mia@example.com" } as const;
const recaptcha = [{ token: "dev-recaptcha:update_profile:1" }, true, "android"] as const;
/** Milliseconds before each new attempt to load the profile. */
const retryWaits = [100, 200, 400, 800, 1600, 3200, 6400, 12800, 25600, 51200];
const networkFailure = { errors: [{ message: "Network Error" }] };

let errors: unknown[];
let stopWatching: () => void;
beforeEach(() => {
  errors = [];
  stopWatching = watchLog(({ level, message }: LogLine) => level === "error" && errors.push(message));
});
afterEach(() => {
  stopWatching();
  jest.restoreAllMocks();
});

/** Empties the stores at each sign-out, as the app's root does. */
async function openAppWithSignOut(options: Parameters<typeof openTestApp>[0]) {
  const app = await openTestApp(options);
  const stopListening = Hub.listen(
    "auth",
    ({ payload }) => payload.event === "signOut" && app.stores.clearSessionData(),
  );
  return { ...app, stopListening };
}

/** Lets the waits between attempts pass at once, and tells how long they were. */
function skipRetryWaits(): number[] {
  const waits: number[] = [];
  const { setTimeout } = globalThis;
  // They vary by a quarter.
  jest.spyOn(Math, "random").mockReturnValue(0.5);
  jest.spyOn(globalThis, "setTimeout").mockImplementation((run, wait = 0) => {
    const isRetry = retryWaits.includes(wait);
    if (isRetry) waits.push(wait);
    // The API client tries a query again after half a second.
    return setTimeout(run, isRetry || wait === 500 ? 0 : wait);
  });
  return waits;
}

describe("loading the profile", () => {
  test("signs the member in", async () => {
    const { stores } = await openTestApp(mia);
    const { MemberStore, RestaurantStore } = stores;
    expect(MemberStore).toMatchObject({ isSignedIn: true, loading: false, error: null });
    expect(MemberStore.shopperDetails).toEqual({ firstName: "Mia", lastName: "Example", gender: "FEMALE" });
    expect(MemberStore.profile?.latestAddress?.formattedAddress).toBe("5/12 City Road, Southbank, VIC 3006");

    expect(MemberStore.profile?.hasAvailableRestaurants).toBe(false);
    await RestaurantStore.loadRestaurants();
    expect(MemberStore.profile?.availableRestaurants.map(({ id }) => id)).toEqual(["274", "112"]);
  });

  test("brings each favourite once, however often the server lists it", async () => {
    const { server, stores } = await openTestApp(mia);
    const { MemberStore, RestaurantStore } = stores;
    server.world.members[0]!.restaurants = ["274", "112", "274"];
    await Promise.all([MemberStore.loadProfile(), RestaurantStore.loadRestaurants()]);
    expect(MemberStore.profile?.availableRestaurants.map(({ id }) => id)).toEqual(["274", "112"]);
  });

  test("asked for twice at once is one request, and both callers wait for the profile", async () => {
    const { server, stores } = await openTestApp(mia);
    const { MemberStore } = stores;
    stores.clearSessionData();

    const first = MemberStore.loadProfile();
    MemberStore.loadProfile();
    await first;
    expect(MemberStore.isSignedIn).toBe(true);
    expect(server.received("getProfile")).toHaveLength(2);
  });

  test("during another load brings the points as they are by now", async () => {
    const { server, stores } = await openTestApp(mia);
    const { MemberStore } = stores;
    const older = server.holdNext("getProfile");
    const olderLoad = MemberStore.loadProfile();
    await older.asked;
    server.world.members[0]!.balances.points = 7;

    await MemberStore.loadProfile();
    older.release();
    await olderLoad;
    expect(MemberStore.profile?.balances.points).toBe(7);
  });

  test("asks the server nothing for a guest, whose next step may wait for it", async () => {
    const { server, stores } = await openTestApp();
    await stores.MemberStore.loadProfile();
    expect(server.received("getProfile")).toHaveLength(0);
    expect(stores.MemberStore).toMatchObject({ error: null, isGuest: true, loading: false });
  });

  test.each<Answer>([networkFailure, { status: 503 }])("is tried again after %j", async (failure) => {
    const { server, stores } = await openTestApp(mia);
    const { MemberStore } = stores;
    // Each attempt asks twice.
    server.answerNext("getProfile", failure);
    server.answerNext("getProfile", failure);

    await MemberStore.loadProfile();
    expect(MemberStore).toMatchObject({
      hasNetworkError: true,
      error: "We couldn’t reach Ardel’s. Please check your connection and try again.",
      isSignedIn: true,
    });
    await when(() => !MemberStore.hasNetworkError);
    expect(MemberStore).toMatchObject({ error: null, isSignedIn: true });
  });

  test("is given up after ten more attempts with growing waits", async () => {
    const { server, stores } = await openTestApp(mia);
    const { MemberStore } = stores;
    const waits = skipRetryWaits();
    // The API client repeats the first one.
    for (let call = 0; call < 12; call++) server.answerNext("getProfile", networkFailure);

    await MemberStore.loadProfile();
    while (waits.length < 10) await new Promise(setImmediate);
    await when(() => MemberStore.loading);
    await when(() => !MemberStore.loading);

    expect(waits).toEqual(retryWaits);
    expect(server.received("getProfile")).toHaveLength(1 + 12);
    expect(MemberStore.hasNetworkError).toBe(true);
  });

  test.each([
    { code: "FORBIDDEN", times: 1 },
    { code: "UNAUTHENTICATED", times: 2 },
  ])("refused with $code, $times times, signs the member out", async ({ code, times }) => {
    const { server, stores, stopListening } = await openAppWithSignOut(mia);
    for (let time = 0; time < times; time++)
      server.answerNext("getProfile", { errors: [{ message: "Please sign in", extensions: { code } }] });

    await stores.MemberStore.loadProfile();
    await when(() => !stores.MemberStore.isSignedIn);
    await expect(Auth.currentAuthenticatedUser()).rejects.toThrow();
    stopListening();
  });

  test.each([
    { pool: "renews it", renewal: {} },
    { pool: "doesn't answer", renewal: { status: 503 } },
  ])(
    "with a token that only the device holds for valid ends no session, where the pool $pool",
    async ({ renewal }) => {
      const { server, stores, stopListening } = await openAppWithSignOut(mia);
      stores.clearSessionData();
      const errors = [{ message: "Please sign in", extensions: { code: "UNAUTHENTICATED" } }];
      server.answerNext("getProfile", { errors });
      for (let call = 0; call < 3; call++) server.answerNext("GetTokensFromRefreshToken", renewal);

      await stores.MemberStore.loadProfile();
      await when(() => stores.MemberStore.isSignedIn);
      stopListening();
    },
  );

  test("waits for the connection when the session has to be renewed first, and ends no session", async () => {
    const { server, stores, stopListening } = await openAppWithSignOut(mia);
    const { MemberStore } = stores;
    stores.clearSessionData();
    jest.setSystemTime(Date.now() + 2 * 60 * 60 * 1000);
    // The identity client asks three times.
    const renewal = server.holdNext("GetTokensFromRefreshToken", { status: 503 });
    server.answerNext("GetTokensFromRefreshToken", { status: 503 });
    server.answerNext("GetTokensFromRefreshToken", { status: 503 });

    const loading = MemberStore.loadProfile();
    await renewal.asked;
    expect([MemberStore.isAwaited, MemberStore.hasFailedToLoad]).toEqual([true, false]);
    renewal.release();
    await loading;
    expect(MemberStore.hasFailedToLoad).toBe(true);

    await when(() => MemberStore.isSignedIn);
    stopListening();
  });

  test.each([
    { kind: "an empty answer", answer: { data: { profile: null } } },
    {
      kind: "a refusal",
      answer: { errors: [{ message: "Please sign in", extensions: { code: "UNAUTHENTICATED" } }] },
    },
  ])(
    "does nothing to a member whose session turns out to have ended, and who gets $kind",
    async ({ answer }) => {
      const { server, stores } = await openTestApp(mia);
      stores.clearSessionData();
      // The pool forgets all sessions.
      server.reset();
      jest.setSystemTime(Date.now() + 2 * 60 * 60 * 1000);
      const signOut = jest.spyOn(Auth, "signOut");
      server.answerNext("getProfile", answer);

      await stores.MemberStore.loadProfile();
      expect(signOut).not.toHaveBeenCalled();
      expect(stores.MemberStore).toMatchObject({ error: null, isSignedIn: false });
      expect(errors).toEqual([]);
    },
  );

  test.each([
    { kind: "nothing", answer: { data: { profile: null } }, message: "There was an error fetching profile" },
    {
      kind: "half a profile",
      answer: { data: { profile: { id: "1" } } },
      message: "There was an error fetching profile",
    },
    { kind: "an error", answer: { errors: [{ message: "Down" }] }, message: "Down" },
  ])("keeps the held profile when the answer is $kind", async ({ answer, message }) => {
    const { server, stores } = await openTestApp(mia);
    server.answerNext("getProfile", answer);

    await stores.MemberStore.loadProfile();
    expect(stores.MemberStore).toMatchObject({ error: message, isSignedIn: true, loading: false });
    expect(errors).toEqual(["Error fetching member profile"]);
  });
});

describe("after a sign-out", () => {
  test("an answer to a question from before fills nothing", async () => {
    const { server, stores } = await openTestApp(mia);
    const { MemberStore, TransactionStore } = stores;
    const questions = ["getProfile", "getPointsInDollarsSaved", "transactions", "updateProfile"];
    const answers = questions.map((question) => server.holdNext(question));
    const loads = [
      MemberStore.loadProfile(),
      MemberStore.loadPointsInDollarsSaved(),
      TransactionStore.loadTransactions(),
      MemberStore.updateProfile({ gender: "male" }),
    ];
    await Promise.all(answers.map(({ asked }) => asked));
    stores.clearSessionData();

    for (const answer of answers) answer.release();
    await Promise.all(loads);
    expect(MemberStore).toMatchObject({ isSignedIn: false, loading: false });
    expect(TransactionStore).toMatchObject({ transactions: [], loaded: false, loading: false });
  });

  test("no attempt to load the profile is left", async () => {
    const { server, stores } = await openTestApp(mia);
    server.answerNext("getProfile", networkFailure);
    server.answerNext("getProfile", networkFailure);
    skipRetryWaits();
    await stores.MemberStore.loadProfile();

    stores.clearSessionData();
    // The attempt would have its turn before this.
    await new Promise((resolve) => setTimeout(resolve));
    expect(stores.MemberStore).toMatchObject({ loading: false, isSignedIn: false, hasNetworkError: false });
  });
});

describe("changing the profile", () => {
  test("outlasts a load that began before", async () => {
    const { server, stores } = await openTestApp(mia);
    const { MemberStore } = stores;
    const answer = server.holdNext("getProfile");
    const load = MemberStore.loadProfile();
    await answer.asked;

    await MemberStore.updateProfile({ gender: "male" });
    answer.release();
    await load;
    expect(MemberStore.profile?.gender).toBe("male");
  });

  test("leaves the profile in doubt until its answer has come, whatever is loaded meanwhile", async () => {
    const { server, stores } = await openTestApp(mia);
    const { MemberStore } = stores;
    const answer = server.holdNext("updateProfile");
    const update = MemberStore.updateProfile({ gender: "male" });
    await answer.asked;
    await MemberStore.loadProfile();
    expect(MemberStore.loading).toBe(true);

    answer.release();
    await update;
    expect(MemberStore.loading).toBe(false);
  });

  test("is undone by no answer to an older change, nor do spent points come back with it", async () => {
    const { server, stores } = await openTestApp(mia);
    const { MemberStore } = stores;
    const [member] = server.world.members;
    const answer = server.holdNext("updateProfile", {
      data: {
        updateProfile: { ...member, gender: "male", state: "nsw", balances: { credit: 0, points: 900 } },
      },
    });
    const older = MemberStore.updateProfile({ gender: "male", state: "nsw" });
    await answer.asked;
    await MemberStore.updateProfile({ gender: "female" });
    await MemberStore.updateProfile({ givenName: "Maya" });
    member!.balances.points = 12;
    await MemberStore.loadProfile();

    answer.release();
    await older;
    expect(MemberStore.profile).toMatchObject({
      gender: "female",
      givenName: "Maya",
      state: "nsw",
      balances: { points: 12 },
    });
  });

  test.each([
    { loss: { cutOff: true }, gender: "male", error: undefined },
    { loss: { unreachable: true }, gender: "female", error: expect.stringMatching(/check your connection/) },
  ] as const)(
    "whose answer was lost ($loss) counts if the server has it",
    async ({ loss, gender, error }) => {
      const { server, stores } = await openTestApp(mia);
      const { MemberStore } = stores;
      server.answerNext("updateProfileMember", loss);
      const outcome = await MemberStore.updateProfileMember(
        { gender: "male", ...recaptcha[0] },
        true,
        "android",
      );
      expect(outcome.error).toEqual(error);
      expect(MemberStore.profile?.gender).toBe(gender);
    },
  );

  test("keeps what the answer leaves out", async () => {
    const { stores } = await openTestApp(mia);
    const { MemberStore, RestaurantStore } = stores;
    await Promise.all([RestaurantStore.loadRestaurants(), MemberStore.loadPointsInDollarsSaved()]);

    const { data } = await MemberStore.updateProfile({ gender: "male" });
    expect(data?.gender).toBe("male");
    await MemberStore.updateProfileMember({ mobile: "0491570158", ...recaptcha[0] }, true, "android");

    const { profile } = MemberStore;
    expect(profile).toMatchObject({ gender: "male", mobile: "0491570158", pointsInDollarsSaved: 118.4 });
    expect(profile?.addresses).toHaveLength(1);
    expect(profile?.availableRestaurants).toHaveLength(2);
  });

  test.each([
    { code: "VALIDATION_ERROR", isRefused: true, logged: [] },
    { code: "INTERNAL_SERVER_ERROR", isRefused: false, logged: ["Error updating member profile"] },
  ])("refused with $code tells the form why", async ({ code, isRefused, logged }) => {
    const { server, stores } = await openTestApp(mia);
    const { MemberStore } = stores;
    server.answerNext("updateProfileMember", { errors: [{ message: "Bad", extensions: { code } }] });

    expect(await MemberStore.updateProfileMember(...recaptcha)).toEqual({ error: "Bad", isRefused });
    expect(MemberStore).toMatchObject({ loading: false, error: null, isSignedIn: true });
    expect(errors).toEqual(logged);
  });
});

describe("deleting the account", () => {
  test("is done only when the server says so", async () => {
    const { server, stores } = await openTestApp(mia);
    const { MemberStore } = stores;
    const error = "There was an error deleting the member account";
    server.answerNext("deleteAccount", { data: { deleteAccount: { success: false } } });
    server.answerNext("deleteAccount", { errors: [{ message: "An order is on its way" }] });

    expect(await MemberStore.deleteAccount()).toEqual({ error });
    expect(await MemberStore.deleteAccount()).toEqual({ error: "An order is on its way" });
    expect(errors).toEqual(Array(2).fill(`Member ${MemberStore.profile?.id} account deletion failed.`));
    expect(await MemberStore.deleteAccount()).toEqual({ data: { deleteAccount: { success: true } } });
  });
});

describe("points", () => {
  test.each([
    { wholeDollars: false, points: 1234, pending: 0, shown: 1234, dollars: "123.40" },
    { wholeDollars: true, points: 12.345, pending: 2, shown: 10.34, dollars: "10.34" },
    { wholeDollars: true, points: 1, pending: 5, shown: 0, dollars: "0.00" },
  ])("$points less $pending are shown as $shown, worth $dollars", async (row) => {
    const { server, stores } = await openTestApp({
      flags: { "partial-point-redemption-enabled": row.wholeDollars },
    });
    const [member] = server.world.members;
    stores.MemberStore.setProfile({
      ...member!,
      balances: { credit: 0, points: row.points },
      pendingPointsUsedInCateringOrders: row.pending,
    });
    expect(stores.MemberStore.profile).toMatchObject({
      displayPoints: row.shown,
      displayPointsInDollars: row.dollars,
    });
  });
});

test("a server without a wallet pass gives none, a failing one the reason", async () => {
  const { server, stores } = await openTestApp(mia);
  server.answerNext("getWalletPass", { data: { digitalWallet: null } });
  server.answerNext("getWalletPass", { errors: [{ message: "" }] });
  const error = "There was an error fetching the digital wallet pass";

  expect(await stores.MemberStore.getWalletPass("GOOGLE")).toEqual({ data: null });
  expect(await stores.MemberStore.getWalletPass("GOOGLE")).toEqual({ error });
});
