import { developmentConsole, silenceConsole } from "@/platform/logging";
import type { LogLevel } from "@/platform/logging/contract";
import { getIsProduction } from "./config";

/** Some texts are logged at every read of a field: the console shows the same text again after this long. */
const REPEAT_PAUSE_MS = 10_000;
const EARLY_LINES_KEPT = 100;

export type LogLine = {
  level: LogLevel;
  message: unknown;
  data: unknown;
  /** E-mail address of the member who is signed in. */
  person: string | undefined;
};

/** The one log of the app. No call fails, waits or prints a secret; any value may stand in either position. */
export const logger = {
  error: (message: unknown, data?: unknown) => add("error", message, data),
  warn: (message: unknown, data?: unknown) => add("warn", message, data),
  info: (message: unknown, data?: unknown) => add("info", message, data),
  log: (message: unknown, data?: unknown) => add("log", message, data),

  /** Later lines belong to this member. */
  setPerson(email: string): void {
    person = email;
  },

  clearPerson(): void {
    person = undefined;
  },
};

let person: string | undefined;
let earlyLines: LogLine[] | undefined = [];
const lastShownAt = new Map<string, number>();
const watchers = new Set<(line: LogLine) => void>();

/** Shows the lines so far and all that follow on the development console. In production that stays empty. */
export function initializeLogger(): void {
  if (getIsProduction()) silenceConsole();
  const lines = earlyLines ?? [];
  earlyLines = undefined;
  lines.forEach(show);
}

/** Hands every line from now on to `watcher`, as it was logged, until the returned function is called. */
export function watchLog(watcher: (line: LogLine) => void): () => void {
  watchers.add(watcher);
  return () => watchers.delete(watcher);
}

function add(level: LogLevel, message: unknown, data: unknown): void {
  if (watchers.size > 0) tellWatchers({ level, message, data, person });
  if (isRepeated(message, data)) return;
  const line = { level, message, data, person };
  if (!earlyLines) show(line);
  else if (earlyLines.length < EARLY_LINES_KEPT) earlyLines.push(line);
}

function tellWatchers(line: LogLine) {
  for (const watcher of watchers) {
    try {
      watcher(line);
    } catch (error) {
      show({ level: "error", message: "A log watcher failed", data: error, person });
    }
  }
}

function isRepeated(message: unknown, data: unknown): boolean {
  if (typeof message !== "string" || (data !== undefined && typeof data !== "string")) return false;
  const text = data === undefined ? message : message + data;
  const now = Date.now();
  if (now - (lastShownAt.get(text) ?? Number.NEGATIVE_INFINITY) < REPEAT_PAUSE_MS) return true;
  lastShownAt.set(text, now);
  return false;
}

function show({ level, message, data }: LogLine) {
  // Apart from the text: a terminal shows one that holds a stack as that stack alone.
  const stacks: string[] = [];
  const texts = data === undefined ? [message] : [message, data];
  const text = texts.map((value) => describe(value, stacks)).join(" ");
  developmentConsole[level](text, ...stacks);
}

const SECRET_FIELD =
  /password|token|secret|authorization|verifyPin|verificationCode|securityCode|cardNumber/i;
/** A signed token, wherever it stands: in an address, for example. */
const SIGNED_TOKEN = /eyJ[\w-]+\.[\w-]+\.[\w-]*/g;
const hideTokens = (text: string) => text.replace(SIGNED_TOKEN, "***");

/** Any value as text for a developer, without secrets. Where its errors were thrown is added to `stacks`. */
function describe(value: unknown, stacks: string[]): string {
  const describeField = (name: string, field: unknown) => {
    if (SECRET_FIELD.test(name) && field != null) return "***";
    if (!(field instanceof Error)) return field;
    if (field.stack) stacks.push(hideTokens(field.stack));
    return Object.assign({ name: field.name, message: field.message, cause: field.cause }, field);
  };
  try {
    const text = typeof value === "string" ? value : JSON.stringify(value, describeField);
    return hideTokens(text ?? "");
  } catch {
    return "(can't be shown)";
  }
}
