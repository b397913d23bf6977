import { lazy } from "react";

/** Those that few visits need. They come in a script of their own. */
export const loadRareScreens = () => import("./rareScreens");

type RareScreens = Awaited<ReturnType<typeof loadRareScreens>>;

export function rare<Name extends keyof RareScreens>(name: Name) {
  const Screen = lazy(async () => ({ default: (await loadRareScreens())[name] }));
  return () => Screen;
}
