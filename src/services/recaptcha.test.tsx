import type { Recaptcha } from "@/platform/recaptcha/contract";
import type { LogLine } from "./logger";

const buildOfThisRun = process.env.EXPO_PUBLIC_BUILD_CONFIG;
afterAll(() => {
  process.env.EXPO_PUBLIC_BUILD_CONFIG = buildOfThisRun;
});

/** Opens a screen that uses reCAPTCHA, in an app that was built with these settings. */
async function openScreen(build: object, client: Partial<Recaptcha> = {}) {
  process.env.EXPO_PUBLIC_BUILD_CONFIG = JSON.stringify(build);
  jest.resetModules();
  const { renderHook }: typeof import("@testing-library/react-native") =
    require("@testing-library/react-native/pure");
  const { watchLog }: typeof import("./logger") = require("./logger");
  const { recaptcha }: typeof import("@/platform/recaptcha") = require("@/platform/recaptcha");
  Object.assign(recaptcha, client);
  const { useRecaptcha }: typeof import("./recaptcha") = require("./recaptcha");
  const lines: LogLine[] = [];
  watchLog((line) => lines.push(line));
  const { result } = await renderHook(() => useRecaptcha());
  return {
    executeRecaptcha: result.current.executeRecaptcha,
    logged: () => lines.map(({ message }) => message),
  };
}

const key = { RECAPTCHA_ENTERPRISE_ANDROID_KEY: "key" };

test("a development build makes the tokens that the local server takes", async () => {
  const { executeRecaptcha, logged } = await openScreen(key);

  expect(await executeRecaptcha("sign_in")).toMatch(/^dev-recaptcha:sign_in:.+/);
  expect(logged()).toEqual([]);
});

test.each([
  { build: "without a site key", settings: {}, message: "reCAPTCHA site key not configured" },
  {
    build: "for real members",
    settings: { ...key, APP_ENVIRONMENT: "production" },
    message: "Failed to initialize reCAPTCHA client",
  },
])("a build $build makes no token, and says so: $message", async ({ settings, message }) => {
  const { executeRecaptcha, logged } = await openScreen(settings);

  expect(logged()).toEqual([message]);
  await expect(executeRecaptcha("sign_in")).rejects.toThrow(message);
  expect(logged()).toEqual([message]);
});

test.each<{ silent: keyof Recaptcha; client: Partial<Recaptcha>; reads: RegExp }>([
  {
    silent: "initialize",
    client: { initialize: () => new Promise(() => {}) },
    reads: /^Failed to initialize reCAPTCHA client$/,
  },
  {
    silent: "execute",
    client: { execute: () => new Promise(() => {}) },
    reads: /^We couldn’t reach Ardel’s/,
  },
])("a client whose $silent never answers has failed after ten seconds", async ({ client, reads }) => {
  jest.useFakeTimers();
  const { executeRecaptcha } = await openScreen(key, client);
  const failure = executeRecaptcha("sign_in").catch(({ message }) => message);
  await jest.advanceTimersByTimeAsync(10_000);
  jest.useRealTimers();
  expect(await failure).toMatch(reads);
});

test("on a slow network both steps may take nine seconds", async () => {
  jest.useFakeTimers();
  const after9s = <Answer,>(answer: Answer) =>
    new Promise<Answer>((resolve) => setTimeout(resolve, 9_000, answer));
  const { executeRecaptcha } = await openScreen(key, {
    initialize: () => after9s(undefined),
    execute: () => after9s("sound"),
  });
  const token = executeRecaptcha("sign_in");
  await jest.advanceTimersByTimeAsync(18_000);
  jest.useRealTimers();
  expect(await token).toBe("sound");
});

test("an end-to-end build sends its fixed token", async () => {
  const { executeRecaptcha } = await openScreen({
    APP_ENVIRONMENT: "e2e",
    RECAPTCHA_E2E_TOKEN: "0123456789abcdef",
  });

  expect(await executeRecaptcha("sign_in")).toBe("0123456789abcdef");
});
