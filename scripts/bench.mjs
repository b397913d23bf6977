// Runs every measurement, each in a process of its own, and ends with an error where one misses its goal.
import { spawnSync } from "node:child_process";
import { readdirSync } from "node:fs";
import { installPackages, project } from "./install.mjs";

installPackages();
const files = readdirSync(`${project}/bench`).filter((name) => name.endsWith(".bench.ts"));
const missed = files.filter((name) => {
  const measure = ["--expose-gc", "--import", "tsx", `bench/${name}`];
  return spawnSync(process.execPath, measure, { cwd: project, stdio: "inherit" }).status !== 0;
});
if (missed.length > 0) {
  console.error(`Missed or failed: ${missed.join(", ")}`);
  process.exit(1);
}
