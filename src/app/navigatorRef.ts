import { observable, runInAction } from "mobx";
import type { NavigationHandle } from "@/navigation/navigationService";

/** Holds the navigator from the moment it is ready, so that one can wait: `when(() => navigatorRef.current)`. */
export type NavigatorRef = { current: NavigationHandle | null };

export function createNavigatorRef(): NavigatorRef {
  const navigator = observable.box<NavigationHandle | null>(null, { deep: false });
  return {
    get current() {
      return navigator.get();
    },
    set current(readyNavigator) {
      runInAction(() => navigator.set(readyNavigator));
    },
  };
}
