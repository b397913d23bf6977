// Starts the local server and the app, and ends both on Ctrl-C.
import { spawn } from "node:child_process";
import { watch } from "node:fs";
import { createServer } from "node:net";
import { removeStaleAndroidProject } from "./androidProject.mjs";
import { followSchema } from "./graphqlTypes.mjs";
import { installPackages, project } from "./install.mjs";

installPackages();
followSchema();
const { require } = await import("tsx/cjs/api");
const { startServer } = require("../backend/server.ts", import.meta.url);
const { buildConfigFor } = require("../backend/buildConfig.ts", import.meta.url);

const onAndroid = process.argv.includes("--android");
const appPort = await freePort(8081);
const page = `http://localhost:${appPort}`;
const { scheme } = require("../app.json", import.meta.url).expo;
const server = await startServer({
  port: await freePort(4000),
  market: process.env.DAVIRE_MARKET,
  appAddress: onAndroid ? `${scheme}://` : `${page}/`,
});
// An emulator reaches this machine under an address of its own.
const emulatorAddress = server.address.replace("127.0.0.1", "10.0.2.2");
const address = process.env.LOCAL_ADDRESS ?? (onAndroid ? emulatorAddress : server.address);
const buildConfig = buildConfigFor({ market: server.market, address });
process.env.EXPO_PUBLIC_BUILD_CONFIG = JSON.stringify({
  ...buildConfig,
  // Another API takes no member of the local pool.
  ...(process.env.API_URL && { IDENTITY_ENDPOINT: "" }),
  ...settingsFromEnvironment(buildConfig),
});
// Outside development no build is made without a key, but this one may go without a map.
process.env.GOOGLE_MAPS_ANDROID_KEY ||= "none";
if (onAndroid) removeStaleAndroidProject();

// The app, which follows at once, may ask for what only the next local server knows.
const changes = watch(`${project}/backend`, { recursive: true }, (_, file) => {
  if (!/\.(ts|graphql)$/.test(file)) return;
  changes.close();
  console.log("backend has changed: press Ctrl-C and run this again to take it in.");
});
// Older versions of Node stumble over a folder that is gone again at once, as when a branch is changed. The rest stays watched.
changes.on("error", () => {});

const app = spawn(
  process.execPath,
  [
    "node_modules/expo/bin/cli",
    ...(onAndroid ? ["run:android"] : ["start", "--localhost"]),
    "--port",
    String(appPort),
  ],
  {
    cwd: project,
    env: { ...process.env, BROWSER: "none", EXPO_NO_TELEMETRY: "1", EXPO_OFFLINE: "1" },
    stdio: onAndroid ? "inherit" : ["ignore", "pipe", "pipe"],
  },
);
app.on("exit", (code) => end(code ?? 0));
for (const signal of ["SIGINT", "SIGTERM"]) process.on(signal, () => end(0));

if (!onAndroid) {
  showTroubles(app.stdout);
  showTroubles(app.stderr);
  const isBuilt = await buildPage(page);
  console.log(
    isBuilt
      ? `\nArdel is ready: open ${page}\n`
      : `\nThe app doesn't build yet. Mend what stands above, then open ${page}\n`,
  );
}

function end(code) {
  app.kill();
  server.close();
  process.exit(code);
}

/** Any setting of the build can be given as an environment variable of its name, and be emptied by an empty one. */
function settingsFromEnvironment(names) {
  return Object.fromEntries(Object.entries(process.env).filter(([name]) => name in names));
}

/** The first free port from the given one on. */
async function freePort(port) {
  const isFree = await new Promise((resolve) => {
    const probe = createServer()
      .once("error", () => resolve(false))
      .listen(port, () => probe.close(() => resolve(true)));
  });
  return isFree ? port : freePort(port + 1);
}

/** The first request builds the app: do it before anybody waits for it. Tells whether it could be built. */
async function buildPage(address) {
  console.log("Building the app …");
  for (;;) {
    try {
      const page = await fetch(address);
      const sources = [...(await page.text()).matchAll(/<script src="([^"]+)"/g)].map(([, source]) => source);
      const scripts = await Promise.all(sources.map((source) => fetch(new URL(source, address))));
      await Promise.all(scripts.map((script) => script.text()));
      return [page, ...scripts].every(({ ok }) => ok);
    } catch {
      await new Promise((resolve) => setTimeout(resolve, 300));
    }
  }
}

/** Of what the bundler says only troubles matter: its addresses would confuse, its debugger isn't needed here. */
function showTroubles(output) {
  const isUsual = (line) =>
    /^(Starting|Waiting|Logs for|Development-level|Performance)/.test(line) ||
    / Bundled |DevTools|^Web +(LOG|INFO) /.test(line);
  let isTrouble = false;
  output.setEncoding("utf8").on("data", (text) => {
    for (const line of text.split("\n")) {
      if (isUsual(line)) isTrouble = false;
      else if (/error|warn|unable|failed/i.test(line)) isTrouble = true;
      if (isTrouble && line.trim()) console.log(line);
    }
  });
}
