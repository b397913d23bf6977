import { execFileSync } from "node:child_process";
import { existsSync, mkdtempSync, readFileSync, rmSync } from "node:fs";
import { createServer } from "node:http";
import type { AddressInfo } from "node:net";
import { tmpdir } from "node:os";
import { extname, join } from "node:path";
import { type Browser, chromium } from "@playwright/test";
import { buildConfigFor } from "../backend/buildConfig";
import { type LocalServer, startServer } from "../backend/server";
import { findOrInstallChromium } from "../scripts/chromium.mjs";
import { compare } from "./bench";

const TYPES: Record<string, string> = { ".css": "text/css", ".html": "text/html", ".js": "text/javascript" };
const TEXT = "Ardel";

measureStart();

async function measureStart(): Promise<void> {
  const server = await startServer({ print: () => {} });
  const folder = buildPage(server);
  const app = await serve(folder, (script) => script);
  const text = await serve(folder, drawTextOnly);
  const browser = await chromium.launch({ executablePath: findOrInstallChromium() });

  compare(
    "main-thread work until the first tab is drawn, to that of the same page with a text in place of the app",
    () => open(browser, app, () => document.querySelector("[role=tablist]")),
    () => open(browser, text, (drawn) => document.querySelector("#root")?.textContent === drawn),
    2,
    (run) => run() as Promise<number>,
  );
}

/** As customers get it, but with the local server. */
function buildPage(server: LocalServer): string {
  const folder = mkdtempSync(join(tmpdir(), "ardel-start-"));
  process.on("exit", () => rmSync(folder, { recursive: true }));
  execFileSync("npx", ["expo", "export", "--platform", "web", "--output-dir", folder], {
    env: {
      ...process.env,
      EXPO_NO_TELEMETRY: "1",
      EXPO_OFFLINE: "1",
      EXPO_PUBLIC_BUILD_CONFIG: JSON.stringify(buildConfigFor(server)),
    },
    stdio: ["ignore", "ignore", "inherit"],
  });
  return folder;
}

async function serve(folder: string, changeScript: (script: string) => string): Promise<string> {
  const changed = new Map<string, string>();
  const pages = createServer(({ url = "/" }, response) => {
    const file = join(folder, url === "/" ? "index.html" : url);
    if (!existsSync(file)) return response.writeHead(404).end();
    const type = extname(file);
    response.setHeader("content-type", TYPES[type] ?? "application/octet-stream");
    if (type !== ".js") return response.end(readFileSync(file));
    if (!changed.has(file)) changed.set(file, changeScript(readFileSync(file, "utf8")));
    response.end(changed.get(file));
  });
  await new Promise<void>((resolve) => pages.listen(0, "127.0.0.1", resolve));
  return `http://127.0.0.1:${(pages.address() as AddressInfo).port}`;
}

/** The root's module has run by then and the stores exist: only what it draws is another. */
function drawTextOnly(script: string): string {
  const changed = script.replace(/r\(d\[\d+\]\)\.App(?=,\{startedAt:)/, `(()=>"${TEXT}")`);
  if (changed === script) throw new Error("The script no longer draws App with startedAt");
  return changed;
}

/** Milliseconds that the page's main thread worked until `isDrawn`. */
async function open(browser: Browser, address: string, isDrawn: (text: string) => unknown): Promise<number> {
  const context = await browser.newContext({ viewport: { width: 412, height: 915 } });
  const page = await context.newPage();
  const devTools = await context.newCDPSession(page);
  // Time on the processor: that of the clock would count what else the machine does.
  await devTools.send("Performance.enable", { timeDomain: "threadTicks" });
  await page.goto(address, { waitUntil: "commit" });
  await page.waitForFunction(isDrawn, TEXT);
  const { metrics } = await devTools.send("Performance.getMetrics");
  await context.close();
  return 1000 * (metrics.find(({ name }) => name === "TaskDuration")?.value ?? Number.NaN);
}
