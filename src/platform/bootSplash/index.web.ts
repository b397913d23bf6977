import type { BootSplash } from "./contract";

/** The page draws the boot splash over everything until it is told that the app has booted. */
export const bootSplash: BootSplash = {
  keep: async () => {},
  hide: async () => document.body.classList.add("booted"),
};
