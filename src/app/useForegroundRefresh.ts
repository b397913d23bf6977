import type { IStateTreeNode } from "mobx-state-tree";
import { useEffect } from "react";
import { AppState, type AppStateStatus } from "react-native";
import { getLocationIfAlreadyGrantedPermission } from "@/services/location";
import { logger } from "@/services/logger";
import { forgetVisit } from "@/stores/ordering/forgetVisit";
import type { RootStore } from "@/stores/RootStore";
import { isRunning } from "@/stores/storeFlow";
import { isRecent } from "@/time/dateTime";
import { catchUpWithClock } from "@/time/minuteNow";

/** More than 60 whole seconds. */
const USUALLY_FRESH_FOR_MS = 61_000;
/** Menu and restaurants are long, and seldom change. */
const LONG_FRESH_FOR_MS = 15 * 60_000;

/** Before each further try. The last one counts from then on. */
const WAITS_MS = [3_000, 6_000, 12_000, 24_000] as const;

/**
 * Keeps what the app shows true for whoever left it open: on coming back the clock moves on, and all that has aged is
 * asked for until it has come. So is what a start didn't get.
 */
export function useForegroundRefresh(Store: RootStore): void {
  useEffect(() => {
    let nextTry: ReturnType<typeof setTimeout> | undefined;
    let visit = { since: Date.now() };
    let leftAt: number | undefined;

    function tryLater(tries: number): void {
      const wait = WAITS_MS[tries - 1] ?? WAITS_MS[3];
      // At noon a hundred thousand phones come back at once.
      nextTry = setTimeout(() => refresh(tries), wait * (1 + Math.random() / 2));
    }

    async function refresh(tries: number): Promise<void> {
      const ownVisit = visit;
      const isComplete = await loadStale(Store, visit.since, tries);
      if (!isComplete && visit === ownVisit) tryLater(tries + 1);
    }

    function endVisit(): void {
      visit = { since: Date.now() };
      clearTimeout(nextTry);
    }

    function handleAppStateChange(nextState: AppStateStatus): void {
      logger.info(`NextAppState: ${nextState}`);
      endVisit();
      if (nextState === "background") {
        leftAt = Date.now();
        Store.OrderStore.noteRead();
      }
      if (nextState !== "active") return;
      catchUpWithClock();
      if (leftAt !== undefined) forgetVisit(Store, Date.now() - leftAt);
      leftAt = undefined;
      Store.MenuStore.checkDaypartChanges();
      updateLocation(Store);
      Store.CartStore.validateOrderIfFailed();
      refresh(0);
    }

    const subscription = AppState.addEventListener("change", handleAppStateChange);
    // The start asks for everything by itself.
    tryLater(1);
    return () => {
      endVisit();
      subscription.remove();
    };
  }, [Store]);
}

async function updateLocation({ LocationStore }: RootStore) {
  const position = await getLocationIfAlreadyGrantedPermission();
  if (position) LocationStore.setCurrentLocation(position);
}

/** What the server knows better after a while. */
type Ageing = {
  /** When the newest answer was asked for: one that came while the phone slept is as old as its question. */
  getLoadedAt(): number;
  freshForMs: number;
  /** It has been asked for already. */
  isOnItsWay(): boolean;
  /** Never fails. What doesn't come stays as stale as it was. */
  load(): Promise<unknown>;
};

/**
 * False when something has still to come. A single question goes ahead of the others, and a server that is down gets no
 * more than that. The first two of those that everybody asks take turns, in case one of them has a fault of its own.
 */
async function loadStale(Store: RootStore, since: number, tries: number): Promise<boolean> {
  const findOpen = () => findStale(Store, since).filter(({ isOnItsWay }) => !isOnItsWay());
  const open = findOpen();
  const scout = open[tries % Math.min(open.length, 2)];
  await scout?.load();
  if (scout && isStale(scout, since)) return false;
  if (Store.OrderingContextStore.usesDeliveryFulfilment) Store.DeliveryStore.refreshDeliveryEstimate();
  await Promise.all(findOpen().map(({ load }) => load()));
  return findStale(Store, since).length === 0;
}

/** The one place that knows what ages, and how fast. `since` is when the app came to the front. */
function findStale(Store: RootStore, since: number): Ageing[] {
  const { BrazeStore, CartStore, CompetitionStore, FeatureFlagStore, MemberStore } = Store;
  const { MenuStore, OfferStore, PastOrdersStore, RestaurantStore, TransactionStore } = Store;
  const { orderType, restaurant } = Store.OrderingContextStore;
  // A kitchen that is overrun soon takes orders again, and whoever waits for it looks in every few minutes.
  const isPaused =
    restaurant &&
    (!restaurant.orderingEnabled || !restaurant.getIsOrderingEnabledForOrderType({ orderType }));
  const ageing: Ageing[] = [
    describeAgeing(FeatureFlagStore, "loadServerSideFeatureFlags"),
    describeAgeing(MenuStore, "loadMenu", LONG_FRESH_FOR_MS),
    describeAgeing(RestaurantStore, "loadRestaurants", isPaused ? USUALLY_FRESH_FOR_MS : LONG_FRESH_FOR_MS),
    describeAgeing(CompetitionStore, "loadCompetition"),
  ];
  if (MemberStore.isSignedIn || MemberStore.isAwaited) {
    ageing.push(describeAgeing(MemberStore, "loadProfile"));
  }
  if (MemberStore.isSignedIn) {
    ageing.push(
      describeAgeing(PastOrdersStore, "requestOrders"),
      {
        getLoadedAt: () => OfferStore.lastLoaded,
        freshForMs: USUALLY_FRESH_FOR_MS,
        isOnItsWay: () => OfferStore.loading,
        load: () => Promise.all([OfferStore.loadOffers(), OfferStore.loadActivatedPromoCodes()]),
      },
      describeAgeing(BrazeStore, "loadContentCards"),
    );
  }
  if (TransactionStore.hasPending) {
    ageing.push(describeAgeing(TransactionStore, "loadTransactions"));
  }
  if (!CartStore.isEmpty && !CartStore.isSent) {
    ageing.push({
      getLoadedAt: () => CartStore.lastChecked,
      freshForMs: USUALLY_FRESH_FOR_MS,
      isOnItsWay: () => CartStore.loading,
      load: () => Promise.all([CartStore.refreshCards(), CartStore.validateOrderIfOrderItems()]),
    });
  }
  return ageing.filter((entry) => isStale(entry, since));
}

/** What has come since the return needn't come again while something else is still asked for, maybe for hours. */
function isStale({ freshForMs, getLoadedAt }: Ageing, since: number): boolean {
  const loadedAt = getLoadedAt();
  const hasJustCome = since <= loadedAt && loadedAt <= Date.now();
  return !hasJustCome && !isRecent(loadedAt, freshForMs);
}

function describeAgeing<Load extends string>(
  store: IStateTreeNode & { lastLoaded: number } & Record<Load, () => Promise<unknown>>,
  load: Load,
  freshForMs = USUALLY_FRESH_FOR_MS,
): Ageing {
  return {
    getLoadedAt: () => store.lastLoaded,
    freshForMs,
    isOnItsWay: () => isRunning(store, load),
    load: () => store[load](),
  };
}
