import type { BootSplash } from "./contract";

/** A browser shows the page as it comes. */
export const bootSplash: BootSplash = { async keep() {}, async hide() {} };
