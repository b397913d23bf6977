import { execFileSync } from "node:child_process";
import { existsSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from "node:fs";
import { createServer } from "node:http";
import type { AddressInfo } from "node:net";
import { tmpdir } from "node:os";
import { extname, join } from "node:path";
import { type Browser, chromium, type Page } from "@playwright/test";
import { buildConfigFor } from "../backend/buildConfig";
import type { LocalServer } from "../backend/server";
import { findOrInstallChromium } from "../scripts/chromium.mjs";

type Metric = { name: string; value: number };

const TYPES: Record<string, string> = { ".css": "text/css", ".html": "text/html", ".js": "text/javascript" };

/**
 * Builds the page as customers get it, but with the local server, and gives its folder. With `root`, a file that
 * exports a component `Root`, the page has the app's styles and settings but draws that instead of the app.
 * `standIns` names files that take the place of other modules, by the name under which those are imported.
 */
export function buildPage(
  server: LocalServer,
  { root, standIns }: { root?: string; standIns?: Record<string, string> } = {},
): string {
  const folder = mkdtempSync(join(tmpdir(), "ardel-bench-"));
  process.on("exit", () => rmSync(folder, { recursive: true }));
  execFileSync("npx", ["expo", "export", "--platform", "web", "--output-dir", folder], {
    env: {
      ...process.env,
      EXPO_NO_TELEMETRY: "1",
      EXPO_OFFLINE: "1",
      EXPO_PUBLIC_BUILD_CONFIG: JSON.stringify(buildConfigFor(server)),
      ...((root || standIns) && {
        BENCH_STAND_INS: JSON.stringify({ "@/app/Root": root, ...standIns }),
        EXPO_OVERRIDE_METRO_CONFIG: join(__dirname, "metro.config.js"),
      }),
    },
    stdio: ["ignore", "ignore", "inherit"],
  });
  // Only the app's own root takes the boot splash away.
  const page = join(folder, "index.html");
  if (root) writeFileSync(page, readFileSync(page, "utf8").replace("<body>", '<body class="booted">'));
  return folder;
}

/** Gives the address of a built page. */
export async function serve(folder: string, changeScript = (script: string) => script): Promise<string> {
  const changed = new Map<string, string>();
  const pages = createServer(({ url = "/" }, response) => {
    const { pathname } = new URL(url, "http://page");
    const file = join(folder, pathname === "/" ? "index.html" : pathname);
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

/** Android's engine compiles nothing while it runs: without V8's compilers, scripts cost about as much more here. */
export function openBrowser({ hasCompilers = true } = {}): Promise<Browser> {
  return chromium.launch({
    executablePath: findOrInstallChromium(),
    args: hasCompilers ? [] : ["--js-flags=--no-opt --no-sparkplug --no-maglev"],
  });
}

/** Milliseconds that the main thread of a new, phone-sized page works during `measured`. `prepare` doesn't count. */
export async function mainThreadWork(
  browser: Browser,
  measured: (page: Page) => Promise<unknown>,
  prepare?: (page: Page) => Promise<unknown>,
): Promise<number> {
  const { devTools, page } = await openPage(browser, prepare);
  await measured(page);
  const { metrics } = await devTools.send("Performance.getMetrics");
  await page.close();
  return taskDuration(metrics);
}

/** Milliseconds that scripts run from opening an address to the end of the task in which `isDrawn`, an expression, turns true. */
export async function scriptsUntilDrawn(browser: Browser, address: string, isDrawn: string): Promise<number> {
  const { devTools, page } = await openPage(browser);
  // A time stamp makes the browser send its metrics. Asking from here would count what the page does meanwhile.
  await page.addInitScript(`new MutationObserver((_, observer) => {
    if (!(${isDrawn})) return;
    observer.disconnect();
    scheduler.postTask(() => console.timeStamp("drawn"), { priority: "user-blocking" });
  }).observe(document, { attributes: true, childList: true, subtree: true })`);
  const drawn = new Promise<Metric[]>((resolve, reject) => {
    devTools.on("Performance.metrics", ({ metrics, title }) => title === "drawn" && resolve(metrics));
    page.on("pageerror", reject);
  });
  await page.goto(address, { waitUntil: "commit" });
  const metrics = await drawn;
  await page.close();
  return durationOf("ScriptDuration", metrics);
}

/**
 * A script for a page's start. It notes in the set `drawn` each component that React ran, as its developer tools
 * would: by the first group of its test id, if that matches.
 */
export function watchForDraws(testId: RegExp): string {
  return `window.drawn = new Set();
  window.__REACT_DEVTOOLS_GLOBAL_HOOK__ = {
    supportsFiber: true,
    inject: () => 1,
    onCommitFiberRoot(_, { current }) {
      (function visit(fiber) {
        const hasRun = fiber.flags & 1;
        const match = ${testId}.exec(fiber.memoizedProps?.testID ?? "");
        if (hasRun && match) drawn.add(match[1]);
        if (fiber.child === fiber.alternate?.child) return;
        for (let child = fiber.child; child; child = child.sibling) visit(child);
      })(current);
    },
  }`;
}

async function openPage(browser: Browser, prepare?: (page: Page) => Promise<unknown>) {
  const page = await browser.newPage({ viewport: { width: 412, height: 915 } });
  const devTools = await page.context().newCDPSession(page);
  await prepare?.(page);
  // Time on the processor: that of the clock would count what else the machine does.
  await devTools.send("Performance.enable", { timeDomain: "threadTicks" });
  return { devTools, page };
}

export function taskDuration(metrics: Metric[]): number {
  return durationOf("TaskDuration", metrics);
}

function durationOf(metric: string, metrics: Metric[]): number {
  return 1000 * (metrics.find(({ name }) => name === metric)?.value ?? Number.NaN);
}
