import { spawnSync } from "node:child_process";
import { readFileSync } from "node:fs";
import { resolve } from "node:path";

export const project = resolve(import.meta.dirname, "..");

/** Runs a command in the project, its output shown, and tells whether it went well. */
export function succeeds(command, args, env = {}) {
  const { status } = spawnSync(command, args, {
    cwd: project,
    stdio: "inherit",
    env: { ...process.env, ...env },
  });
  return status === 0;
}

/** The same for what everything after it needs: where it fails, this process ends. */
export function run(command, args) {
  if (!succeeds(command, args)) process.exit(1);
}

/** Installs the packages of package-lock.json where they are missing or others. */
export function installPackages() {
  if (!lackPackages()) return;
  console.log("Installing packages …");
  run("npm", ["ci", "--no-audit", "--no-fund", "--loglevel=error"]);
}

function lackPackages() {
  const wanted = packagesOf("package-lock.json");
  const installed = packagesOf("node_modules/.package-lock.json");
  return Object.entries(wanted).some(
    ([path, { optional, version }]) => path !== "" && !optional && installed[path]?.version !== version,
  );
}

function packagesOf(lockFile) {
  try {
    return JSON.parse(readFileSync(resolve(project, lockFile), "utf8")).packages;
  } catch {
    return {};
  }
}
