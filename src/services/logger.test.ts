import { initializeLogger, type LogLine, logger, watchLog } from "./logger";

const levels = ["error", "warn", "info", "log"] as const;
let shown: string[] = [];

beforeEach(() => {
  shown = [];
  for (const level of levels) {
    jest.spyOn(console, level).mockImplementation((...texts: unknown[]) => {
      shown.push(`${level}: ${texts}`);
    });
  }
});
afterEach(() => jest.restoreAllMocks());

test("lines from before the start are shown at the start", () => {
  logger.warn("Too early", { restaurantId: "12" });
  expect(shown).toEqual([]);

  initializeLogger();
  logger.log("In time");

  expect(shown).toEqual(['warn: Too early {"restaurantId":"12"}', "log: In time"]);
});

test("a failure is shown with its details and the place it comes from", () => {
  const error = Object.assign(new Error("Sold out"), { code: "NO_STOCK" });

  logger.error("Failed to add product", { error });

  expect(shown[0]).toContain('{"error":{"name":"Error","message":"Sold out","code":"NO_STOCK"}}');
  // A text of its own: the terminal shows nothing else of a text that holds a stack.
  expect(shown[0]).toMatch(/,Error: Sold out\n +at .*logger\.test\.ts/);
});

const token = "eyJhbGciOiJSUzI1NiJ9.eyJzdWIiOiIxIn0.c2lnbmVk";

test.each<{ what: string; log: [unknown, unknown?] }>([
  {
    what: "a password",
    log: ["Sign-up failed", { input: { email: "mia@example.com", password: "hidden" } }],
  },
  { what: "a card's code", log: ["Card refused", { card: { securityCode: "hidden" } }] },
  { what: "a request's authorisation", log: [{ headers: { Authorization: "hidden" } }] },
  { what: "a token in an address", log: [`Can't open wss://tracking?token=${token}`] },
  { what: "a token in a failure", log: ["Failed", { error: new Error(`Bad token ${token}`) }] },
])("$what is never shown", ({ log }) => {
  logger.error(...log);

  expect(shown[0]).toContain("***");
  expect(shown[0]).not.toMatch(/hidden|eyJ/);
});

const circle: Record<string, unknown> = {};
circle.self = circle;

test.each([
  [undefined],
  [null],
  [Symbol("symbol")],
  [1n],
  [circle],
  [Object.create(null)],
  [
    {
      get broken() {
        throw new Error("Not loaded");
      },
    },
  ],
])("takes anything in either position: case %#", (value) => {
  logger.error(value, value);
  logger.info(value);
  logger.info("Text", value);

  expect(shown).toHaveLength(3);
});

test("a text that comes by the hundred is shown once, and watchers see each", () => {
  const watched: LogLine[] = [];
  const stopWatching = watchLog((line) => watched.push(line));
  for (let read = 0; read < 100; read++)
    logger.info("Deprecated: use context store directly", "get orderType");
  stopWatching();
  logger.info("Deprecated: use context store directly", "get restaurant");

  expect(watched).toHaveLength(100);
  expect(shown).toEqual([
    "info: Deprecated: use context store directly get orderType",
    "info: Deprecated: use context store directly get restaurant",
  ]);
});

test("lines belong to the member who is signed in", () => {
  const people: unknown[] = [];
  const stopWatching = watchLog(({ person }) => people.push(person));

  logger.setPerson("mia@example.com");
  logger.info("Signed in");
  logger.clearPerson();
  logger.info("Signed out");
  stopWatching();

  expect(people).toEqual(["mia@example.com", undefined]);
});

test("a production build prints nothing, whoever writes it", () => {
  const EXPO_PUBLIC_BUILD_CONFIG = JSON.stringify({ APP_ENVIRONMENT: "production" });
  jest.replaceProperty(process, "env", { ...process.env, EXPO_PUBLIC_BUILD_CONFIG });
  jest.isolateModules(() => {
    const { initializeLogger, logger }: typeof import("./logger") = require("./logger");
    logger.warn("Too early");
    initializeLogger();
    logger.info("Signed in", { email: "mia@example.com" });
    // biome-ignore lint/suspicious/noConsole: libraries don't ask the logger.
    console.error("A library's complaint");
  });

  expect(shown).toEqual([]);
});
