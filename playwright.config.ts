import { defineConfig, devices } from "@playwright/test";
import { SERVER_HOST } from "./e2e/test";
import { findOrInstallChromium } from "./scripts/chromium.mjs";

// The tests' own processes inherit it.
process.env.CHROMIUM_PATH ??= findOrInstallChromium() ?? "";

export default defineConfig({
  testDir: "e2e",
  timeout: 120_000,
  // On a busy machine the usual five seconds can pass under the splash.
  expect: { timeout: 15_000 },
  workers: "75%",
  fullyParallel: true,
  use: {
    ...devices["Pixel 7"],
    // Without a graphics card each of its pixels costs time, and no test looks at them.
    deviceScaleFactor: 1,
    timezoneId: "Australia/Melbourne",
    launchOptions: {
      executablePath: process.env.CHROMIUM_PATH || undefined,
      args: [
        "--disable-background-networking",
        "--disable-component-update",
        "--disable-sync",
        "--no-first-run",
      ],
    },
    screenshot: "only-on-failure",
  },
  // With APP_ADDRESS the tests take an app that is running: `LOCAL_ADDRESS=http://server.localhost npm start`.
  webServer: process.env.APP_ADDRESS
    ? undefined
    : {
        command: "node scripts/start.mjs",
        env: { LOCAL_ADDRESS: `http://${SERVER_HOST}` },
        // The app's address ends up in the environment as APP_ADDRESS.
        wait: { stdout: /open (?<app_address>http:\S+)/ },
        timeout: 180_000,
        gracefulShutdown: { signal: "SIGTERM", timeout: 5_000 },
      },
});
