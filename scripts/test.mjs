// Runs all that must hold, and ends with a line that counts the tests. With paths, it takes only the unit tests there.
import { mkdtempSync, readFileSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { installPackages, run, succeeds } from "./install.mjs";

const inTests = { EXPO_NO_TELEMETRY: "1" };
const paths = process.argv.slice(2);

installPackages();
run("npx", ["gql.tada", "generate", "output"]);
run("npx", ["tsc", "--noEmit"]);
run("npx", ["biome", "check", "--error-on-warnings"]);
if (paths.length > 0) process.exit(succeeds("npx", ["jest", ...paths], inTests) ? 0 : 1);

const reports = mkdtempSync(join(tmpdir(), "ardel-tests-"));
const unitReport = join(reports, "unit.json");
const browserReport = join(reports, "browser.json");
const unitTestsPass = succeeds(
  "npx",
  // A worker that has grown is replaced: to free its memory at the end takes longer than Jest waits before it reports a leak.
  ["jest", "--json", `--outputFile=${unitReport}`, "--workerIdleMemoryLimit=500MB"],
  inTests,
);
const browserTestsPass = succeeds("npx", ["playwright", "test", "--reporter=line,json"], {
  ...inTests,
  PLAYWRIGHT_JSON_OUTPUT_FILE: browserReport,
});

const unit = JSON.parse(readFileSync(unitReport, "utf8"));
const { stats: browser } = JSON.parse(readFileSync(browserReport, "utf8"));
rmSync(reports, { recursive: true });
console.log(
  `${unit.numPassedTests + browser.expected} passed, ${unit.numFailedTests + browser.unexpected} failed`,
);
if (!unitTestsPass || !browserTestsPass) process.exitCode = 1;
