import { type RefObject, useEffect } from "react";
import { AppState, type AppStateStatus } from "react-native";
import { getLocationIfAlreadyGrantedPermission } from "@/services/location";
import { logger } from "@/services/logger";
import type { RootStore } from "@/stores/RootStore";
import { isRecent } from "@/time/dateTime";

/** More than 60 whole seconds. */
const REFRESH_PAUSE_MS = 61_000;

type Refresh = { Store: RootStore; lastRefreshAt: RefObject<number> };

/** Brings the stores up to date when the app comes back to the front. */
export function useForegroundRefresh({ Store, lastRefreshAt }: Refresh): void {
  useEffect(() => {
    function handleAppStateChange(nextState: AppStateStatus) {
      logger.info(`NextAppState: ${nextState}`);
      if (nextState !== "active") return;
      updateLocation(Store);
      Store.CartStore.validateOrderIfFailed();
      if (isRecent(lastRefreshAt.current, REFRESH_PAUSE_MS)) return;
      refresh(Store);
      lastRefreshAt.current = Date.now();
    }

    const subscription = AppState.addEventListener("change", handleAppStateChange);
    return () => subscription.remove();
  }, [Store, lastRefreshAt]);
}

async function updateLocation({ LocationStore }: RootStore) {
  const position = await getLocationIfAlreadyGrantedPermission();
  if (position) LocationStore.setCurrentLocation(position);
}

function refresh({ BrazeStore, MemberStore, MenuStore, OfferStore, RestaurantStore }: RootStore) {
  if (MemberStore.profile) {
    MemberStore.loadProfile();
    BrazeStore.loadContentCards();
    OfferStore.loadOffers();
    OfferStore.loadActivatedPromoCodes();
  }
  MenuStore.loadMenu();
  RestaurantStore.loadRestaurants();
}
