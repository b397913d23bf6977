import { startServer } from "../backend/server";
import { compare } from "./bench";
import { buildPage, openBrowser, serve, workUntilDrawn } from "./browser";

const TEXT = "Ardel";

/** The bundle has a line for each module: this is what src/app/Root.tsx does when it is loaded. */
const ROOT_MODULE = /^(__d\(function\([^)]*\)\{).*\.App,\{startedAt:.*(\},\d+,.*\);)$/m;

measureStart();

async function measureStart(): Promise<void> {
  const folder = buildPage(await startServer({ print: () => {} }));
  const app = await serve(folder);
  const text = await serve(folder, drawTextOnly);
  const browser = await openBrowser();

  compare(
    "main-thread work until the first tab is drawn, to that of the same bundle drawing a text without the app's root",
    () => workUntilDrawn(browser, app, "[role=tablist]"),
    () => workUntilDrawn(browser, text, "#root:not(:empty)"),
    2,
    (run) => run() as Promise<number>,
  );
}

/** Nothing of the root's module runs, nor anything that only it asks for: no store is loaded, let alone created. */
function drawTextOnly(script: string): string {
  // The bundle's other scripts are fetched when they are needed.
  if (!script.includes("startedAt")) return script;
  const changed = script.replace(ROOT_MODULE, `$1arguments[5].Root=()=>"${TEXT}"$2`);
  if (changed === script) throw new Error("The root's module no longer draws App with startedAt");
  return changed;
}
