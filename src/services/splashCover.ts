import { createContext, useContext, useDeferredValue } from "react";

/** Without a provider, as in a story or a test, there is no splash. */
export const SplashCoverContext = createContext(false);

/** True until the splash begins to fade. The screens run under it, but what they show is lost. */
export function useIsUnderSplash(): boolean {
  return useContext(SplashCoverContext);
}

/** True soon after the splash begins to fade: what the start can do without is drawn then, and holds up no press. */
export function useIsStartOver(): boolean {
  return useDeferredValue(!useIsUnderSplash());
}
