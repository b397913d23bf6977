/*
 * Starts one real server for all tests and talks to it from outside, by `fetch`, WebSocket and a
 * raw TCP socket. The same `server` object is the tests' way in behind the network: it signs
 * members in, moves the clock, prepares answers and sends tracking updates. It is reset before
 * each test. The last test needs no request and compares the schema with the resolvers.
 */
import { once } from "node:events";
import { readFileSync } from "node:fs";
import { connect } from "node:net";
import { join } from "node:path";
import { buildSchema } from "graphql";
import { WebSocket } from "ws";
import { operations } from "./operations";
import { type LocalServer, startServer } from "./server";

/**
 * Set only once `beforeAll` has run, whereas the tables of `test.each` are built earlier; that is
 * why their rows hold functions instead of tokens.
 */
let server: LocalServer;

beforeAll(async () => {
  server = await startServer({ print: () => {} });
});
// Counting exactly three received `Move` calls below depends on this, as earlier tests send that
// operation too.
beforeEach(() => server.reset());
afterAll(() => server.close());

/**
 * The keys say who may call. The first operation is named `Move` but its field is
 * `migrateWithoutPassword`, so that a prepared answer can be addressed by either name.
 */
const mutations = {
  "for guests": `mutation Move($email: String!) {
    migrateWithoutPassword(input: { username: $email }, token: "dev-recaptcha:sign_in:1")
  }`,
  "for anybody": "mutation { refreshCateringOrderCredentials { success } }",
  "for members": `mutation { addFcmToken(input: { token: "t", deviceId: "d" }) { success } }`,
};

/**
 * The token is sent bare, without a "Bearer" prefix; by default the call is a guest's.
 */
async function ask(endpoint: string, query: string, token = ""): Promise<Response> {
  return fetch(`${server.address}/${endpoint}/graphql`, {
    method: "POST",
    headers: { "content-type": "application/json", authorization: token },
    body: JSON.stringify({ query, variables: { email: "nobody@example.com" } }),
  });
}

const findMember = (email: string) => server.world.members.find((member) => member.email === email)!;
const signIn = (email = "mia@example.com") => server.identity.startSession(findMember(email)).IdToken;

describe("a signed-in app", () => {
  // The caller has a valid token in every row, so the outcome depends on the operation and the
  // endpoint alone.
  test.each([
    { operation: "for guests", endpoint: "public", outcome: "an answer" },
    { operation: "for guests", endpoint: "private", outcome: "BAD_REQUEST" },
    { operation: "for anybody", endpoint: "public", outcome: "an answer" },
    { operation: "for anybody", endpoint: "private", outcome: "an answer" },
    { operation: "for members", endpoint: "public", outcome: "UNAUTHENTICATED" },
    { operation: "for members", endpoint: "private", outcome: "an answer" },
  ] as const)("gets $outcome for an operation $operation on the $endpoint endpoint", async (row) => {
    const answer = await (await ask(row.endpoint, mutations[row.operation], signIn())).json();
    expect(answer.errors?.[0].extensions.code ?? "an answer").toBe(row.outcome);
  });
});

describe("the private endpoint refuses", () => {
  test.each([
    { kind: "no token", spoil: () => "" },
    { kind: "a token with another member's claims", spoil: forge },
    {
      kind: "an access token",
      spoil: () => server.identity.startSession(findMember("mia@example.com")).AccessToken,
    },
  ])("$kind", async ({ spoil }) => {
    await expectRefusal(spoil(signIn()));
  });

  test("an expired token", async () => {
    const token = signIn();
    // The token was made before the clock moved, and an hour is enough to end it.
    server.setClock(new Date(Date.now() + 60 * 60 * 1000));
    await expectRefusal(token);
  });

  async function expectRefusal(token: string) {
    // This operation is answered here for a good token, so a refusal can only come from the token.
    const { errors } = await (await ask("private", mutations["for anybody"], token)).json();
    expect(errors[0].extensions.code).toBe("UNAUTHENTICATED");
  }

  function forge(token: string): string {
    // A token is header, claims and signature, joined by dots. Noah's claims between Mia's header
    // and signature no longer match what was signed.
    const [header, , signature] = token.split(".");
    return [header, signIn("noah@example.com").split(".")[1], signature].join(".");
  }
});

describe("a test decides", () => {
  const move = () => ask("public", mutations["for guests"]);

  test("what the next call gets, by the operation's name or its field", async () => {
    server.answerNext("Move", { data: { migrateWithoutPassword: true } });
    server.answerNext("migrateWithoutPassword", { errors: [{ message: "Not today" }] });

    expect(await (await move()).json()).toEqual({ data: { migrateWithoutPassword: true } });
    // Prepared errors without data arrive with `data: null`.
    expect(await (await move()).json()).toEqual({ data: null, errors: [{ message: "Not today" }] });
    // Both prepared answers are used up, so this one comes from the resolver.
    expect(await (await move()).json()).toEqual({ data: { migrateWithoutPassword: false } });
    // Calls that got a prepared answer are recorded as well.
    expect(server.received("Move")).toEqual(Array(3).fill({ email: "nobody@example.com" }));
  });

  test("that an error page comes", async () => {
    server.answerNext("Move", { status: 504, body: "<h1>Gateway Time-out</h1>" });
    const answer = await move();
    expect(answer.status).toBe(504);
    expect(await answer.text()).toBe("<h1>Gateway Time-out</h1>");
  });

  test("that the connection breaks", async () => {
    server.answerNext("Move", { unreachable: true });
    // `fetch` rejects only when no response arrives; an error status would resolve.
    await expect(move()).rejects.toThrow();
  });

  test("that the answer comes late, or never", async () => {
    server.answerNext("Move", { delay: 100 });
    server.answerNext("Move", { never: true });
    const startedAt = performance.now();
    await move();
    // Not 100, because a timer may fire a fraction of a millisecond early.
    expect(performance.now() - startedAt).toBeGreaterThan(99);

    const soon = new Promise((resolve) => setTimeout(resolve, 100, "nothing yet"));
    // A dropped connection would give "broken" and fail the test, so only real silence passes. The
    // `catch` also handles a rejection that comes after the race is over.
    expect(await Promise.race([move().catch(() => "broken"), soon])).toBe("nothing yet");
  });
});

describe("order tracking", () => {
  const open = (token: string) =>
    new WebSocket(`${server.address.replace("http", "ws")}/tracking?token=${token}`);

  test("tells a member of own orders only, and answers a ping", async () => {
    const [mia, noah] = [open(signIn()), open(signIn("noah@example.com"))];
    // Both must be connected before the update is sent, or Mia could miss it.
    await Promise.all([once(mia, "open"), once(noah, "open")]);
    const update = { websocketEventType: "ORDER_STATUS_UPDATE", status: "PICKED_UP" } as const;

    server.tracking.send(findMember("mia@example.com").id, update);
    noah.send(JSON.stringify({ message: "PING" }));

    // `once` takes the first message only. The update was sent before Noah's ping, so a PONG as
    // his first message shows that it didn't go to him.
    const [[toMia], [toNoah]] = await Promise.all([once(mia, "message"), once(noah, "message")]);
    expect(JSON.parse(toMia)).toEqual({ message: update });
    expect(JSON.parse(toNoah)).toEqual({ message: "PONG" });
  });

  test("refuses a bad token", async () => {
    // `once` resolves when "error" is the event it waits for; the `catch` brings a rejection into
    // the same shape.
    const [error] = await once(open("bad"), "error").catch((error) => [error]);
    expect(error.message).toContain("401");
  });
});

test.each([
  { folder: "/tracking", answer: "101", what: "a malformed frame" },
  { folder: "//", answer: "401", what: "a socket to nowhere" },
])("the server outlives $what", async ({ folder, answer }) => {
  // A WebSocket client wouldn't send a broken frame, so the handshake is written by hand.
  const socket = connect(Number(new URL(server.address).port));
  const key = "dGhlIHNhbXBsZSBub25jZQ==";
  socket.write(
    `GET ${folder}?token=${signIn()} HTTP/1.1\r\nHost: localhost\r\nConnection: Upgrade\r\nUpgrade: websocket\r\n` +
      `Sec-WebSocket-Version: 13\r\nSec-WebSocket-Key: ${key}\r\n\r\n`,
  );
  expect(String(await once(socket, "data"))).toContain(`HTTP/1.1 ${answer}`);
  // No valid frame starts like this, with all reserved bits set, so the server has to close the
  // socket.
  socket.write(Buffer.from([0xff, 0xff]));
  await once(socket, "close");

  // An ordinary call still being answered shows that the process survived.
  expect((await ask("public", mutations["for anybody"])).status).toBe(200);
});

test("every operation of the schema has a resolver", () => {
  const schema = buildSchema(readFileSync(join(__dirname, "schema.graphql"), "utf8"));
  const fields = [schema.getQueryType(), schema.getMutationType()].flatMap((root) =>
    Object.keys(root?.getFields() ?? {}),
  );
  const resolved = operations.flatMap(({ Query, Mutation }) => Object.keys({ ...Query, ...Mutation }));
  // Comparing with an empty list makes a failure print the fields that lack a resolver.
  expect(fields.filter((field) => !resolved.includes(field))).toEqual([]);
});
