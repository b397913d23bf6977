import { when } from "mobx";
import { useEffect, useState } from "react";
import { ANALYTICS_EVENTS, NAVIGATION } from "@/constants";
import { analytics } from "@/services/analytics";
import { Auth } from "@/services/auth";
import { logger } from "@/services/logger";
import { preloadVideoAssets } from "@/services/preloadVideoAssets";
import { isSomebodySignedIn } from "@/stores/member/isSomebodySignedIn";
import type { RootStore } from "@/stores/RootStore";
import { withinTimeLimit } from "@/stores/withinTimeLimit";
import type { NavigatorRef } from "./navigatorRef";

/** What takes longer goes on without the splash: each screen shows its own wait. */
const START_LIMIT_MS = 8000;
/** Nobody needs the campaigns to order. What comes later shows then. */
const CAMPAIGNS_LIMIT_MS = 3000;
/** How long a guest's start waits for the navigator. */
const NAVIGATOR_TIMEOUT_MS = 2000;
/** The sign-in screen gets this long to appear under the splash. */
const SIGN_IN_PAUSE_MS = 100;

type Start = { Store: RootStore; navigatorRef: NavigatorRef; startedAt: number };

/** Fills the stores and brings a guest to the sign-in screen. True once that has ended, well or not, or takes too long. */
export function useInitialization({ Store, navigatorRef, startedAt }: Start): boolean {
  const [isAppInitialized, setIsAppInitialized] = useState(false);

  useEffect(() => {
    const starting = new AbortController();
    const endStart = () => {
      if (starting.signal.aborted) return;
      starting.abort();
      setIsAppInitialized(true);
      analytics.track(ANALYTICS_EVENTS.APP_LOAD_SPEED, { load_speed_ms: Date.now() - startedAt });
    };
    const limit = setTimeout(endStart, START_LIMIT_MS);
    initializeApp({ Store, navigatorRef, starting: starting.signal }).then(endStart);
    return () => {
      clearTimeout(limit);
      starting.abort();
    };
  }, [Store, navigatorRef, startedAt]);

  return isAppInitialized;
}

type Initialization = Pick<Start, "Store" | "navigatorRef"> & {
  /** Aborted once the customer sees the app. */
  starting: AbortSignal;
};

async function initializeApp({ Store, navigatorRef, starting }: Initialization) {
  const { FeatureFlagStore, GroupOrderStore, MenuStore, OrderStore, RestaurantStore } = Store;
  preloadVideoAssets();
  // Not when the store is made: the first frame would wait for all that they turn on.
  FeatureFlagStore.restoreFlags();
  MenuStore.restoreMenuCache()
    .then(() => MenuStore.initializeMenu())
    .catch((error) => logger.warn("Background menu load failed", { error }));
  RestaurantStore.loadRestaurants().catch((error) =>
    logger.warn("Background restaurant load failed", { error }),
  );
  try {
    const wasSignedIn = await isSomebodySignedIn(Auth);
    if (wasSignedIn) await loadMemberData(Store);
    OrderStore.tellOfLostPayment().then(GroupOrderStore.tellOfLostGroup);
    // The loads find out whether the session has ended.
    if (!(await isSomebodySignedIn(Auth))) await showSignIn({ navigatorRef, starting, wasSignedIn });
  } catch (error) {
    logger.warn("Error during app initialization", { error });
  }
}

async function loadMemberData({ BrazeStore, MemberStore, OfferStore, PastOrdersStore }: RootStore) {
  await Promise.all([
    !MemberStore.isSignedIn && MemberStore.loadProfile(),
    PastOrdersStore.loadOrders(),
    withinTimeLimit(BrazeStore.loadContentCards(), CAMPAIGNS_LIMIT_MS).catch(() => {}),
  ]);
  // The home tab asks for them as soon as the profile is there.
  await when(() => !OfferStore.loading);
}

/** Over the first tab, to which the guest can go back. Who wasn't signed in begins there. */
async function showSignIn({
  navigatorRef,
  starting,
  wasSignedIn,
}: Omit<Initialization, "Store"> & { wasSignedIn: boolean }) {
  const isNavigatorReady = await when(() => navigatorRef.current !== null, {
    timeout: NAVIGATOR_TIMEOUT_MS,
    signal: starting,
  }).then(
    () => true,
    () => false,
  );
  if (!isNavigatorReady) return;
  if (wasSignedIn) navigatorRef.current?.navigate(NAVIGATION.LOGIN);
  await new Promise((resolve) => setTimeout(resolve, SIGN_IN_PAUSE_MS));
}
