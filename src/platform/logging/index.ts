import type { DevelopmentConsole } from "./contract";

export const developmentConsole: DevelopmentConsole = console;
