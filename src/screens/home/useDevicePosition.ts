import { reaction } from "mobx";
import { useEffect } from "react";
import { getLocationWithPermissionCheck } from "@/services/location";
import { useRootStore } from "@/stores/RootStoreContext";

/** Asks where the device is whenever the restaurants have loaded, so that their distances can be told. */
export function useDevicePosition(): void {
  const { LocationStore, RestaurantStore } = useRootStore();

  useEffect(() => {
    let isMounted = true;
    const stopWatching = reaction(
      () => RestaurantStore.lastLoaded,
      async (lastLoaded) => {
        if (lastLoaded === 0) return;
        const position = await getLocationWithPermissionCheck();
        if (position && isMounted) LocationStore.setCurrentLocation(position);
      },
      { fireImmediately: true },
    );
    return () => {
      isMounted = false;
      stopWatching();
    };
  }, [LocationStore, RestaurantStore]);
}
