import { execFileSync, spawnSync } from "node:child_process";
import { existsSync } from "node:fs";

/** Whoever watches a test needs a window: `--debug` waits until they press a button there. */
const isWatched =
  !!process.env.PWDEBUG || process.argv.some((option) => ["--debug", "--headed", "--ui"].includes(option));

/** The first has no window to draw, and so leaves more of the machine to the pages. */
const names = [
  ...(isWatched ? [] : ["chromium-headless-shell"]),
  "chromium",
  "chromium-browser",
  "google-chrome",
  "google-chrome-stable",
];

/** The path of a Chromium for the browser tests, installed first where none is found. */
export function findOrInstallChromium() {
  return find() ?? installFromDebian() ?? installFromPlaywright();
}

function find() {
  const { CHROMIUM_PATH } = process.env;
  if (CHROMIUM_PATH && existsSync(CHROMIUM_PATH)) return CHROMIUM_PATH;
  for (const name of names) {
    const { status, stdout } = spawnSync("sh", ["-c", `command -v ${name}`], { encoding: "utf8" });
    if (status === 0) return stdout.trim();
  }
}

function installFromDebian() {
  if (spawnSync("apt-get", ["--version"]).status !== 0) return;
  console.log("Installing Chromium …");
  const asRoot = process.getuid?.() === 0 ? "" : "sudo -n ";
  const install = `${asRoot}apt-get install -y -qq`;
  // Older releases only have the whole browser.
  const script = `export DEBIAN_FRONTEND=noninteractive; ${asRoot}apt-get update -qq; ${install} ${names[0]} || ${install} chromium`;
  spawnSync("sh", ["-c", script], { stdio: ["ignore", "ignore", "inherit"] });
  return find();
}

function installFromPlaywright() {
  execFileSync("npx", ["playwright", "install", "chromium"], { stdio: "inherit" });
  // Playwright finds its own browser by itself.
  return undefined;
}
