import { createContext, useContext } from "react";
import type { RootStore } from "./RootStore";

/** Null outside the app's root, which provides the one store around all screens. */
export const RootStoreContext = createContext<RootStore | null>(null);
export const RootStoreProvider = RootStoreContext.Provider;

export function useRootStore(): RootStore {
  // Every screen stands below the provider, so none has to test for null.
  return useContext(RootStoreContext) as RootStore;
}
