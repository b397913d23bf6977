import { autorun } from "mobx";
import type { IStateTreeNode } from "mobx-state-tree";
import { useEffect } from "react";
import { crashlytics, type RestaurantStore, startCrashReports } from "./crashlytics";

type Stores = { CartStore: IStateTreeNode; RestaurantStore: RestaurantStore };

/** Lets crash reports tell of the cart as it is. The app's root mounts it once. */
export function useCrashlytics({ CartStore, RestaurantStore }: Stores): void {
  useEffect(() => {
    startCrashReports();
    return autorun(() => {
      crashlytics.setCurrentCart(CartStore, RestaurantStore);
    });
  }, [CartStore, RestaurantStore]);
}
