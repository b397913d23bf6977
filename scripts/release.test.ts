import { mkdirSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import getAppConfig from "../app.config";

const project = join(__dirname, "..");
const { expo } = JSON.parse(readFileSync(join(project, "app.json"), "utf8"));

/** What the README tells an engineer to fill in. */
const [, example = ""] = /```json\n(.*?)```/s.exec(readFileSync(join(project, "README.md"), "utf8")) ?? [];
const settings: Record<string, string> = JSON.parse(example);

const nothingBeside = { GOOGLE_MAPS_ANDROID_KEY: "maps" };

function configure(record: string | object, { beside = nothingBeside, projectRoot = project } = {}) {
  jest.replaceProperty(process, "env", {
    NODE_ENV: "production",
    EXPO_PUBLIC_BUILD_CONFIG: typeof record === "string" ? record : JSON.stringify(record),
    ...beside,
  });
  return getAppConfig({ config: expo, projectRoot, staticConfigPath: null, packageJsonPath: null });
}

afterEach(() => jest.restoreAllMocks());

test("the README's settings make a release, and its one market decides package and update channel", () => {
  const beside = {
    ...nothingBeside,
    UPDATES_URL: "https://updates.example",
    UPDATES_CERTIFICATE: "app.json",
  };
  expect(configure({ ...settings, DAVIRE_MARKET: "au" }, { beside })).toMatchObject({
    android: { package: "app.ardel.ordering" },
    updates: { requestHeaders: { "expo-channel-name": "au-production" } },
  });
  expect(configure({ ...settings, DAVIRE_MARKET: "nz" }, { beside })).toMatchObject({
    android: { package: "app.ardel.ordering.nz" },
    updates: { requestHeaders: { "expo-channel-name": "nz-production" } },
  });
});

test.each(Object.keys(settings))("a release without %s stops and names it", (name) => {
  expect(() => configure({ ...settings, [name]: undefined })).toThrow(`This build lacks ${name}:`);
});

test("a release stops without a key for the map, and where its settings can't be read, which it doesn't show", () => {
  expect(() => configure(settings, { beside: { GOOGLE_MAPS_ANDROID_KEY: "" } })).toThrow(
    "This build lacks GOOGLE_MAPS_ANDROID_KEY:",
  );
  expect(() => configure("{secret}")).toThrow(/^EXPO_PUBLIC_BUILD_CONFIG is no valid JSON$/);
  expect(() => configure({ ...settings, DAVIRE_MARKET: "NZ" })).toThrow('neither "au" nor "nz"');
});

test.each(["api.ardel.example", "api.ardel.example:443"])("a release stops at the address %s", (API_URL) => {
  expect(() => configure({ ...settings, API_URL })).toThrow("API_URL is no whole address");
});

test("a bundle for developers needs no more than to say so", () => {
  const beside = { GOOGLE_MAPS_ANDROID_KEY: "" };
  expect(configure({ APP_ENVIRONMENT: "development" }, { beside }).android?.package).toBe(
    "app.ardel.ordering",
  );
});

test("Gradle's bundle goes only into an Android project of the same settings, wherever the certificate lies", () => {
  const projectRoot = mkdtempSync(join(tmpdir(), "ardel-release-"));
  for (const source of ["app.config.ts", "package-lock.json", "one.pem", "same.pem"]) {
    writeFileSync(join(projectRoot, source), "");
  }
  writeFileSync(join(projectRoot, "other.pem"), "other");
  const bundle = (record: object, UPDATES_CERTIFICATE = "one.pem") => {
    const beside = { ...nothingBeside, UPDATES_URL: "https://updates.example", UPDATES_CERTIFICATE };
    return configure(record, { beside, projectRoot });
  };
  const { extra } = bundle(settings);
  mkdirSync(join(projectRoot, "android"));
  writeFileSync(join(projectRoot, "android/gradle.properties"), `appFingerprint=${extra?.appFingerprint}`);

  jest.replaceProperty(process, "argv", ["node", "expo", "export:embed"]);
  expect(() => bundle(settings, "same.pem")).not.toThrow();
  expect(() => bundle(settings, "other.pem")).toThrow("expo prebuild");
  expect(() => bundle({ ...settings, DAVIRE_MARKET: "au" })).toThrow("expo prebuild");
  rmSync(projectRoot, { recursive: true });
});

test("Gradle's bundle has to say for whom it is, whatever NODE_ENV the shell has set", () => {
  const beside = { ...nothingBeside, NODE_ENV: "development" };
  expect(() => configure({}, { beside })).not.toThrow();
  jest.replaceProperty(process, "argv", ["node", "expo", "export:embed"]);
  expect(() => configure({}, { beside })).toThrow("This build lacks APP_ENVIRONMENT");
});

describe("a link to the chain's site", () => {
  /** Android's own matching: after ".*" it goes on from the next letter's first place, and never tries a later one. */
  const matches = (pattern: string, path: string) =>
    new RegExp(`^${pattern.replace(/\.\*(?=(.))/g, "[^$1]*")}$`).test(path);

  test.each([
    { path: "/join", opens: "the app" },
    { path: "/group-join", opens: "the app" },
    { path: "/join-a-group", opens: "the app" },
    { path: "/menu", opens: "the app" },
    { path: "/au/menu/", opens: "the app" },
    { path: "/menu/flame-grilled-chicken", opens: "the browser" },
    { path: "/privacy-policy", opens: "the browser" },
    { path: "/", opens: "the browser" },
  ])("$path opens $opens", ({ path, opens }) => {
    const [filter] = configure(settings).android?.intentFilters ?? [];
    const patterns = [filter?.data ?? []].flat().map(({ pathPattern = "" }) => pathPattern);
    expect(patterns.some((pattern) => matches(pattern, path))).toBe(opens === "the app");
  });

  test("is the app's only where that has a site of its own, and all pages are in its folder", () => {
    const claim = (DAVIRE_WEB_URL: string) =>
      configure({ ...settings, DAVIRE_WEB_URL }).android?.intentFilters?.map(({ data }) => [data].flat()[0]);
    expect(claim("http://127.0.0.1:4000/site")).toEqual([]);
    expect(claim("https://ardel.example/nz/")).toEqual([
      { scheme: "https", host: "ardel.example", pathPattern: "/nz/.*join.*" },
    ]);
  });
});
