import { startServer } from "../backend/server";
import { compare } from "./bench";
import { buildPage, openBrowser, scriptsUntilDrawn, serve } from "./browser";

const TEXT = "Ardel";
const IS_TEXT_DRAWN = `document.querySelector("#root:not(:empty)")`;
/** It lets presses through from the moment that it fades. */
const IS_SPLASH_LEAVING = `[...document.querySelectorAll("[data-testid=splash-screen]")].some((splash) =>
  getComputedStyle(splash).pointerEvents === "none")`;

/** The bundle has a line for each module: this is what src/app/Root.tsx does when it is loaded. */
const ROOT_MODULE = /^(__d\(function\([^)]*\)\{).*\.App,\{startedAt:.*(\},\d+,.*\);)$/m;

measureStart();

async function measureStart(): Promise<void> {
  const folder = buildPage(await startServer({ print: () => {} }));
  const app = await serve(folder);
  const text = await serve(folder, drawTextOnly);
  const browser = await openBrowser({ hasCompilers: false });

  compare(
    "script time of a guest's start until the splash may leave, to that of the same bundle drawing a text without the app's root",
    () => scriptsUntilDrawn(browser, app, IS_SPLASH_LEAVING),
    () => scriptsUntilDrawn(browser, text, IS_TEXT_DRAWN),
    3.5,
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
