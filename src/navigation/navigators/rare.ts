import { type LazyExoticComponent, lazy } from "react";

type RareScreens = typeof import("./rareScreens");

let rareScreens: RareScreens | undefined;

/** Those that few visits need. They come in a script of their own. */
export async function loadRareScreens(): Promise<RareScreens> {
  rareScreens = await import("./rareScreens");
  return rareScreens;
}

/** Gives a function to call when the screen is drawn. */
export function rare<Name extends keyof RareScreens>(name: Name) {
  // Kept, or a screen that was opened before its script came would start anew at its next drawing.
  let Screen: RareScreens[Name] | LazyExoticComponent<RareScreens[Name]> | undefined;
  return () => {
    // React keeps the empty place of a lazy component for 300 ms, even when its code is there.
    Screen ??= rareScreens?.[name] ?? lazy(async () => ({ default: (await loadRareScreens())[name] }));
    return Screen;
  };
}
