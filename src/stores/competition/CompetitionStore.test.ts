import { when } from "mobx";
import { getSnapshot } from "mobx-state-tree";
import type { Answer } from "../../../backend/steering";
import { openTestApp } from "../../../testing/openTestApp";
import { openTestCheckout } from "../../../testing/openTestCheckout";
import { analytics } from "../../services/analytics";
import { getErrorMessage } from "../../services/api/ApiError";
import { Auth } from "../../services/auth";
import type { RootStore } from "../RootStore";

const mia = { member: "mia@example.com" } as const;

/** The store loads by itself, from the start. */
async function loaded({ CompetitionStore }: RootStore) {
  await when(() => !CompetitionStore.loading);
  return CompetitionStore;
}

test("the competition is there with the member's entries, which go when they sign out", async () => {
  const { server, stores } = await openTestApp(mia);
  const { startDate } = server.world.competition;
  expect(getSnapshot(await loaded(stores))).toMatchObject({
    error: null,
    competition: { name: "Spin to Win", entries: 3, startDate },
  });

  const answer = server.holdNext("getCompetition");
  const lateLoad = stores.CompetitionStore.loadCompetition();
  await answer.asked;
  await Auth.signOut();
  stores.clearSessionData();
  expect((await loaded(stores)).competition?.entries).toBe(0);
  answer.release();
  await lateLoad;
  expect(stores.CompetitionStore.competition?.entries).toBe(0);
});

test("a member who signs in while it loads has their entries all the same", async () => {
  const { server, stores } = await openTestApp();
  const { AuthStore, MemberStore } = stores;
  const CompetitionStore = await loaded(stores);
  const answer = server.holdNext("getCompetition");
  CompetitionStore.loadCompetition();
  await answer.asked;
  await AuthStore.signIn({ email: mia.member, password: "Mia-eats-1" });
  await MemberStore.loadProfile();
  answer.release();
  expect((await loaded(stores)).competition?.entries).toBe(3);
});

test("a sign-out during the first load doesn't leave the guest without the competition", async () => {
  const { server, stores } = await openTestApp();
  server.answerNext("getCompetition", { data: { competition: null } });
  await (await loaded(stores)).loadCompetition();
  const answer = server.holdNext("getCompetition");
  stores.CompetitionStore.loadCompetition();
  await answer.asked;

  stores.clearSessionData();
  answer.release();
  expect((await loaded(stores)).competition?.name).toBe("Spin to Win");
});

test("an entry that was used during a load stays used", async () => {
  const { server, stores } = await openTestApp(mia);
  const CompetitionStore = await loaded(stores);
  const answer = server.holdNext("getCompetition");
  CompetitionStore.loadCompetition();
  await answer.asked;

  CompetitionStore.competition?.setEntries(2);
  answer.release();
  expect((await loaded(stores)).competition?.entries).toBe(2);
});

test("asked for twice at once, it is loaded once", async () => {
  const { server, stores } = await openTestApp();
  const { loadCompetition } = await loaded(stores);
  await Promise.all([loadCompetition(), loadCompetition()]);
  expect(server.received("getCompetition")).toHaveLength(2);
});

test("an order with a drink earns an entry", async () => {
  const { stores, submit } = await openTestCheckout();
  expect((await loaded(stores)).competition?.entries).toBe(3);
  await submit();
  expect((await loaded(stores)).competition?.entries).toBe(4);
});

test.each([
  { answer: { errors: [{ message: "Closed" }] }, error: "Closed" },
  {
    answer: { status: 503 },
    error: "We couldn’t reach Ardel’s. Please check your connection and try again.",
  },
  { answer: { errors: [{ message: "" }] }, error: "There was an error fetching competition" },
  {
    answer: {
      data: { competition: { name: "", handle: "", entries: 1, startDate: "soon", endDate: "later" } },
    },
    error: "There was an error fetching competition",
  },
])("after a failed load the competition stays: $error", async ({ answer, error }) => {
  const { server, stores } = await openTestApp(mia);
  await loaded(stores);
  // Without an answer it is asked once more.
  for (const _ of [1, 2]) server.answerNext("getCompetition", answer);
  await stores.CompetitionStore.loadCompetition();
  expect(stores.CompetitionStore).toMatchObject({ error, loading: false, competition: { entries: 3 } });
});

test("without a competition there is none", async () => {
  const { server, stores } = await openTestApp();
  const CompetitionStore = await loaded(stores);
  server.answerNext("getCompetition", { data: { competition: null } });
  await CompetitionStore.loadCompetition();
  expect(getSnapshot(CompetitionStore)).toMatchObject({ competition: null, error: null });
});

test("a win and a loss each spend an entry and are reported, and an offer that was won joins the others", async () => {
  const { stores } = await openTestApp(mia);
  const CompetitionStore = await loaded(stores);
  const track = jest.spyOn(analytics, "track");

  expect(await CompetitionStore.enter(0)).toMatchObject({ handle: "drink", prizeType: "offer" });
  expect(await CompetitionStore.enter(0)).toBeNull();

  expect(CompetitionStore.competition?.entries).toBe(1);
  expect(stores.OfferStore.allOffers.map(({ name }) => name)).toEqual(["Free Cola 375ml"]);
  expect(track.mock.calls).toEqual([
    ["Competition Entered", { outcome: "Win", prize: "Cola 375ml" }],
    ["Competition Entered", { outcome: "Lose" }],
  ]);
});

test("a prize stays won when the store refuses the count that comes with it", async () => {
  const { server, stores } = await openTestApp(mia);
  const CompetitionStore = await loaded(stores);
  const prize = {
    handle: "side",
    prizeName: "Chips",
    prizeType: "offer",
    offer: { id: "7", name: "Free Chips" },
  };
  server.answerNext("enterCompetition", {
    data: { enterCompetition: { success: true, prize, entriesRemaining: null } },
  });

  expect(await CompetitionStore.enter(0)).toEqual(prize);
  expect(stores.OfferStore.allOffers).toMatchObject([{ name: "Free Chips" }]);
});

test("a prize whose answer was lost is found all the same, and the entry isn't sent again", async () => {
  const { server, stores } = await openTestApp(mia);
  const CompetitionStore = await loaded(stores);
  server.answerNext("enterCompetition", { cutOff: true });

  await expect(CompetitionStore.enter(0)).rejects.toThrow("Your spin counted");

  expect(CompetitionStore.competition?.entries).toBe(2);
  expect(stores.OfferStore.allOffers.map(({ name }) => name)).toContain("Free Cola 375ml");
  expect(server.received("enterCompetition")).toHaveLength(1);
});

test.each<{ fate: string; entry: Answer; inquiries?: Answer[]; says: string }>([
  { fate: "never arrived", entry: { unreachable: true }, says: "hasn’t counted so far" },
  {
    fate: "met a token that had to be renewed",
    entry: { errors: [{ message: "Please sign in again.", extensions: { code: "UNAUTHENTICATED" } }] },
    says: "hasn’t counted so far",
  },
  {
    fate: "went with the connection",
    entry: { cutOff: true },
    inquiries: [{ unreachable: true }, { unreachable: true }],
    says: "may have counted",
  },
])("of an entry that $fate the member hears that it $says", async ({ entry, inquiries = [], says }) => {
  const { server, stores } = await openTestApp(mia);
  const CompetitionStore = await loaded(stores);
  server.answerNext("enterCompetition", entry);
  for (const answer of inquiries) server.answerNext("getCompetition", answer);
  await expect(CompetitionStore.enter(0)).rejects.toThrow(says);
});

test("an entry waits 20 s for its answer", async () => {
  const { server, stores } = await openTestApp(mia);
  const CompetitionStore = await loaded(stores);
  const answer = server.holdNext("enterCompetition");
  jest.useFakeTimers({ now: Date.now(), doNotFake: ["nextTick", "queueMicrotask", "setImmediate"] });
  const outcome = CompetitionStore.enter(0).catch(getErrorMessage);
  jest.advanceTimersByTime(0);
  await answer.asked;
  jest.advanceTimersByTime(19_999);
  expect(CompetitionStore.loading).toBe(false);
  jest.advanceTimersByTime(1);
  expect(await outcome).toMatch(/^Your spin counted/);
});

test("after a sign-out no waiting entry is sent, and no late prize is kept", async () => {
  const { server, stores } = await openTestApp(mia);
  const CompetitionStore = await loaded(stores);
  const answer = server.holdNext("enterCompetition");
  const sent = CompetitionStore.enter(0);
  await answer.asked;
  const waiting = CompetitionStore.enter(0);

  stores.clearSessionData();
  answer.release();
  expect(await Promise.all([sent, waiting])).toEqual([undefined, undefined]);

  await loaded(stores);
  await CompetitionStore.loadCompetition();
  expect(server.received("enterCompetition")).toHaveLength(1);
  expect(stores.OfferStore.allOffers).toEqual([]);
});
