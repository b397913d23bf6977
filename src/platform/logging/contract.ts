export type LogLevel = "error" | "warn" | "info" | "log";

/** Where a developer reads what the app does: the browser's console, or the device's log. */
export type DevelopmentConsole = Record<LogLevel, (...texts: string[]) => void>;
