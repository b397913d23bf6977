import type { Answer } from "../../../backend/steering";
import { openTestApp } from "../../../testing/openTestApp";
import { Auth, Hub } from "../auth";
import { getApiClient } from "./client";
import { graphql } from "./graphql";

const GET_CARD = graphql(`
  query getGiftCard {
    getGiftCard(cardNumber: "1", verificationCode: "1") {
      balance
    }
  }
`);
const REFRESH = graphql(`
  mutation refreshCateringOrderCredentials {
    refreshCateringOrderCredentials {
      success
    }
  }
`);

const unanswered = {
  message: "We couldn’t reach Ardel’s. Please check your connection and try again.",
  isUnanswered: true,
};

let warn: jest.SpyInstance;
beforeEach(() => {
  warn = jest.spyOn(console, "warn").mockImplementation();
});
afterEach(() => {
  jest.restoreAllMocks();
  jest.useRealTimers();
});

const HOUR = 60 * 60 * 1000;

/** From now on, time passes only when the test says so. */
const takeOverTimers = (now = Date.now()) =>
  jest.useFakeTimers({ now, doNotFake: ["nextTick", "queueMicrotask", "setImmediate"] });

/** The requests to the API from now on. */
function watchRequests() {
  const fetch = jest.spyOn(globalThis, "fetch");
  return () =>
    fetch.mock.calls
      .map(([address, request]) => ({
        path: new URL(String(address)).pathname,
        headers: new Headers(request?.headers),
      }))
      .filter(({ path }) => path.endsWith("/graphql"));
}

test("an answer counts though a detail of it is missing, but not without what was asked for", async () => {
  const { server } = await openTestApp();
  const ask = async () => (await getApiClient()).query({ query: GET_CARD });
  const errors = [{ message: "No expiry date" }];
  server.answerNext("getGiftCard", { data: { getGiftCard: { balance: 5 } }, errors });
  expect(await ask()).toMatchObject({ data: { getGiftCard: { balance: 5 } } });
  server.answerNext("getGiftCard", { data: { getGiftCard: null }, errors });
  await expect(ask()).rejects.toThrow("No expiry date");
});

test("guests use the public endpoint, members the private one with their ID token", async () => {
  await openTestApp();
  const requests = watchRequests();

  await (await getApiClient()).mutate({ mutation: REFRESH });
  await Auth.signIn("mia@example.com", "Mia-eats-1");
  await (await getApiClient()).mutate({ mutation: REFRESH });

  const token = (await Auth.currentSession()).getIdToken().getJwtToken();
  const [guest, member] = requests();
  expect(guest?.path).toBe("/public/graphql");
  expect(guest?.headers.has("authorization")).toBe(false);
  expect(member?.path).toBe("/private/graphql");
  expect(member?.headers.get("authorization")).toBe(token);
  expect(member?.headers.get("group-session-id")).toBe(guest?.headers.get("group-session-id"));
});

test("requests of a guest and a member at the same time keep to their own endpoints", async () => {
  await openTestApp();
  const guest = await getApiClient();
  await Auth.signIn("mia@example.com", "Mia-eats-1");
  const member = await getApiClient();
  const requests = watchRequests();

  await Promise.all([member.mutate({ mutation: REFRESH }), guest.mutate({ mutation: REFRESH })]);

  expect(requests().map(({ path, headers }) => [path, headers.has("authorization")])).toEqual(
    expect.arrayContaining([
      ["/private/graphql", true],
      ["/public/graphql", false],
    ]),
  );
});

test("a member whose phone's clock is an hour ahead stays signed in", async () => {
  const { server } = await openTestApp({ now: "2026-03-02T12:00:00Z" });
  server.setClock(new Date("2026-03-02T11:00:00Z"));
  await Auth.signIn("mia@example.com", "Mia-eats-1");
  const requests = watchRequests();

  await (await getApiClient()).mutate({ mutation: REFRESH });

  expect(requests().at(-1)?.path).toBe("/private/graphql");
});

test("a member whose token has run out is signed out, and asks as a guest", async () => {
  const { server } = await openTestApp({ now: "2026-03-02T11:00:00Z" });
  await Auth.signIn("mia@example.com", "Mia-eats-1");
  const IdToken = (await Auth.currentSession()).getIdToken().getJwtToken();
  // Tokens are good for an hour: this one ends in this very second, and the renewal brings it once more.
  jest.setSystemTime(Date.now() + HOUR);
  const AuthenticationResult = { ...server.identity.startSession(server.world.members[0]!), IdToken };
  server.answerNext("GetTokensFromRefreshToken", { body: JSON.stringify({ AuthenticationResult }) });
  const events: string[] = [];
  Hub.listen("auth", ({ payload }) => events.push(payload.event));
  const requests = watchRequests();

  await (await getApiClient()).mutate({ mutation: REFRESH });

  expect(events).toEqual(["tokenRefresh", "signOut"]);
  expect(requests()[0]?.path).toBe("/public/graphql");
});

describe("when the API refuses the token", () => {
  test("of an account that is gone, the member is signed out and gets the restaurants as a guest", async () => {
    const { server, stores } = await openTestApp({ member: "mia@example.com" });
    server.world.members.shift();
    const events: string[] = [];
    Hub.listen("auth", ({ payload }) => events.push(payload.event));

    await stores.RestaurantStore.loadRestaurants();

    expect(events).toContain("signOut");
    expect(stores.RestaurantStore.asArray.length).toBeGreaterThan(0);
  });

  test("of a session that the pool still knows, the member stays, and a mutation isn't sent again", async () => {
    const { server } = await openTestApp({ member: "mia@example.com" });
    const refusal = { errors: [{ message: "Expired", extensions: { code: "UNAUTHENTICATED" } }] };
    server.answerNext("refreshCateringOrderCredentials", refusal);
    const requests = watchRequests();

    await expect((await getApiClient()).mutate({ mutation: REFRESH })).rejects.toMatchObject(refusal);
    await (await getApiClient()).mutate({ mutation: REFRESH });

    expect(server.received("refreshCateringOrderCredentials")).toHaveLength(2);
    expect(requests().at(-1)?.path).toBe("/private/graphql");
    expect(new Set(requests().map(({ headers }) => headers.get("authorization"))).size).toBe(2);
  });

  test("for one request, and soon for another, the member stays", async () => {
    const { server, stores } = await openTestApp({ member: "mia@example.com" });
    const refusal = { errors: [{ message: "Expired", extensions: { code: "UNAUTHENTICATED" } }] };
    for (const _ of ["first", "second"]) {
      server.answerNext("getProfile", refusal);
      await stores.MemberStore.loadProfile();
      expect(stores.MemberStore.error).toBeNull();
    }
  });

  test("of a member after whom another has signed in, the question isn't asked for the other", async () => {
    const { server } = await openTestApp({ member: "mia@example.com" });
    const refusal = { errors: [{ message: "Expired", extensions: { code: "UNAUTHENTICATED" } }] };
    const refused = server.holdNext("getGiftCard", refusal);
    const outcome = (await getApiClient()).query({ query: GET_CARD }).catch((error: unknown) => error);
    await refused.asked;
    await Auth.signIn("ruby@example.com", "Ruby-eats-4");
    refused.release();

    expect(await outcome).toMatchObject(refusal);
    expect(server.received("getGiftCard")).toHaveLength(1);
  });
});

describe("when a connection hangs", () => {
  test("a renewal of the tokens ends, and the next request gets one of its own", async () => {
    const { server } = await openTestApp({ member: "mia@example.com" });
    takeOverTimers(Date.now() + 2 * HOUR);
    const renewal = server.holdNext("GetTokensFromRefreshToken");
    const waiting = getApiClient();
    await renewal.asked;
    await jest.advanceTimersByTimeAsync(20_000);
    await waiting;
    const requests = watchRequests();

    await (await getApiClient()).mutate({ mutation: REFRESH });

    expect(requests().at(-1)?.path).toBe("/private/graphql");
  });

  test.each([
    { pause: 59_000, outcome: { data: { text: "Ardel’s" } } },
    { pause: 61_000, outcome: unanswered },
  ])("an answer that comes in pieces, $pause ms apart, ends as $outcome", async ({ pause, outcome }) => {
    await openTestApp();
    const client = await getApiClient();
    takeOverTimers();
    const bytes = Buffer.from('{"data":{"text":"Ardel’s"}}');
    // The second cut goes through the apostrophe.
    const pieces = [bytes.subarray(0, 9), bytes.subarray(9, 23), bytes.subarray(23)];
    jest.spyOn(globalThis, "fetch").mockImplementation(async (_, request) => {
      if (!String(request?.body).includes("refreshCatering")) return Response.json({ data: {} });
      const body = new ReadableStream({
        async pull(stream) {
          await new Promise((resolve) => setTimeout(resolve, pause));
          stream.enqueue(pieces.shift());
          if (pieces.length === 0) stream.close();
        },
      });
      return new Response(body);
    });

    const answer = client.mutate({ mutation: REFRESH }).catch((error: unknown) => error);
    await jest.advanceTimersByTimeAsync(3 * pause);

    expect(await answer).toMatchObject(outcome);
  });
});

describe("when the API can't be reached", () => {
  test("a query is sent once more", async () => {
    const { server } = await openTestApp();
    server.answerNext("getGiftCard", { unreachable: true });
    server.answerNext("getGiftCard", { data: { getGiftCard: { balance: 5 } } });

    const { data } = await (await getApiClient()).query({ query: GET_CARD });

    expect(data.getGiftCard?.balance).toBe(5);
    expect(warn.mock.calls).toEqual([["Query: Attempt 1 failed. Retries left: 1"]]);
  });

  test.each<{ what: string; answer: Answer }>([
    { what: "a connection that breaks", answer: { unreachable: true } },
    { what: "a gateway's error page", answer: { status: 504, body: "<h1>Gateway Timeout</h1>" } },
    {
      what: "a gateway's error in GraphQL's form",
      answer: { status: 500, errors: [{ message: "Upstream" }] },
    },
    { what: "an error status with other JSON", answer: { status: 500, body: '{"message":"Internal"}' } },
    { what: "errors that are a text", answer: { status: 403, body: '{"data":null,"errors":"Forbidden"}' } },
    { what: "a list of errors with none to read", answer: { status: 500, body: '{"errors":[null,"Oops"]}' } },
    { what: "the sign-in page of a Wi-Fi", answer: { status: 200, body: "<h1>Welcome to our Wi-Fi</h1>" } },
    { what: "silence that the API passes on", answer: { errors: [{ message: "timeout of 0ms exceeded" }] } },
  ])(
    "after $what a query fails with the second try, and the next one and a mutation with the first",
    async ({ answer }) => {
      const { server } = await openTestApp();
      server.answerNext("getGiftCard", answer);
      server.answerNext("getGiftCard", answer);
      server.answerNext("refreshCateringOrderCredentials", answer);
      const client = await getApiClient();

      await expect(client.query({ query: GET_CARD })).rejects.toMatchObject(unanswered);
      await expect(client.mutate({ mutation: REFRESH })).rejects.toMatchObject(unanswered);

      expect(server.received("getGiftCard")).toHaveLength(2);
      expect(server.received("refreshCateringOrderCredentials")).toHaveLength(1);
      expect(warn.mock.calls).toEqual([
        ["Query: Attempt 1 failed. Retries left: 1"],
        ["Query: Attempt 2 failed. Retries left: 0"],
        ["Mutation: Attempt 1 failed. Retries left: 0"],
      ]);

      server.answerNext("getGiftCard", answer);
      await expect(client.query({ query: GET_CARD })).rejects.toMatchObject(unanswered);
      expect(server.received("getGiftCard")).toHaveLength(3);
      // Once something is answered, the next query has its second try again.
      server.answerNext("refreshCateringOrderCredentials", { data: {} });
      await client.mutate({ mutation: REFRESH });
      server.answerNext("getGiftCard", answer);
      server.answerNext("getGiftCard", { data: { getGiftCard: { balance: 5 } } });
      await client.query({ query: GET_CARD });
    },
  );
});

test("a refusal ends a query at once, with the API's own words", async () => {
  const { server } = await openTestApp();
  const errors = [{ message: "No such card", extensions: { code: "VALIDATION_ERROR" } }];
  server.answerNext("getGiftCard", { errors });

  await expect((await getApiClient()).query({ query: GET_CARD })).rejects.toMatchObject({
    message: "No such card",
    isUnanswered: false,
    errors,
  });

  expect(server.received("getGiftCard")).toHaveLength(1);
  expect(warn).not.toHaveBeenCalled();
});

test("an emulator finds the development machine", async () => {
  const fetch = jest.spyOn(globalThis, "fetch").mockImplementation(async () => Response.json({ data: {} }));
  process.env.EXPO_PUBLIC_BUILD_CONFIG = JSON.stringify({ API_URL: "http://localhost:4000//" });

  await jest.isolateModulesAsync(async () => {
    const rebuilt: typeof import("./client") = require("./client");
    await (await rebuilt.getApiClient()).query({ query: GET_CARD });
  });

  expect(fetch).toHaveBeenCalledWith("http://10.0.2.2:4000/public/graphql", expect.anything());
});
