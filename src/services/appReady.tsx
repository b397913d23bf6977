import { observable, runInAction } from "mobx";
import { createContext, type ReactNode, useContext, useState } from "react";
import { useTimeout } from "@/hooks/useTimeout";

const MINIMUM_DELAY_MS = 1500;
const SETTLE_DELAY_MS = 300;

/** Without a provider, as in a story or a test, there is no start to wait for. */
const AppReadyContext = createContext({ isAppReady: true });

type AppReadyProviderProps = { isAppInitialized: boolean; children: ReactNode };

/** Tells the screens when the start and its first moments are over. */
export function AppReadyProvider({ isAppInitialized, children }: AppReadyProviderProps) {
  const [isMinimumDelayElapsed, setIsMinimumDelayElapsed] = useState(false);
  const [value] = useState(() => observable({ isAppReady: false }));
  const isSettling = isAppInitialized && isMinimumDelayElapsed;
  useTimeout(() => setIsMinimumDelayElapsed(true), MINIMUM_DELAY_MS);
  useTimeout(
    () =>
      runInAction(() => {
        value.isAppReady = true;
      }),
    isSettling ? SETTLE_DELAY_MS : undefined,
  );

  return <AppReadyContext value={value}>{children}</AppReadyContext>;
}

/** `isAppReady` turns true once. Until then, entrance animations wait. Only an observer that reads it is drawn for that. */
export function useAppReady(): { readonly isAppReady: boolean } {
  return useContext(AppReadyContext);
}
