import { useEffect, useState } from "react";
import { AppState, type AppStateStatus } from "react-native";

/** What the app last changed to while the caller was drawn. Null until the first change. */
export function useAppState(): AppStateStatus | null {
  const [appState, setAppState] = useState<AppStateStatus | null>(null);
  useEffect(() => {
    const subscription = AppState.addEventListener("change", setAppState);
    return () => subscription.remove();
  }, []);
  return appState;
}
