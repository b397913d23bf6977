// Runs all that must hold, and ends with a line that counts the tests.
import { readFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { findOrInstallChromium } from "./chromium.mjs";
import { installPackages, run } from "./install.mjs";

installPackages();
const results = join(tmpdir(), `ardel-tests-${process.pid}`);
const inTests = { EXPO_NO_TELEMETRY: "1" };

run("npx", ["gql.tada", "generate", "output"]);
run("npx", ["tsc", "--noEmit"]);
run("npx", ["biome", "check", "--error-on-warnings"]);
run("npx", ["jest", "--json", `--outputFile=${results}-jest.json`], inTests);
run("npx", ["playwright", "test", "--reporter=line,json"], {
  ...inTests,
  CHROMIUM_PATH: findOrInstallChromium() ?? "",
  PLAYWRIGHT_JSON_OUTPUT_FILE: `${results}-browser.json`,
});

const jest = JSON.parse(readFileSync(`${results}-jest.json`, "utf8"));
const { stats: browser } = JSON.parse(readFileSync(`${results}-browser.json`, "utf8"));
const passed = jest.numPassedTests + browser.expected + browser.flaky;
const failed = jest.numFailedTests + browser.unexpected;
console.log(`${passed} passed, ${failed} failed`);
