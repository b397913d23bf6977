import { useSyncExternalStore } from "react";
import { AppState } from "react-native";

/** False while the guest is in another app, or in another tab of the browser. */
export function useIsAppInForeground(): boolean {
  return useSyncExternalStore(subscribe, () => AppState.currentState !== "background");
}

function subscribe(onChange: () => void): () => void {
  const subscription = AppState.addEventListener("change", onChange);
  return () => subscription.remove();
}
