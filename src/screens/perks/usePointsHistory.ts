import { reaction } from "mobx";
import { useEffect } from "react";
import { useHasBeenFocused } from "@/components/ui/useHasBeenFocused";
import { useRootStore } from "@/stores/RootStoreContext";

/**
 * Loads what explains a member's balance, and again whenever it moves: the savings when they sign in, the statement once
 * the tab around the caller, an observer, has been opened.
 */
export function usePointsHistory(): void {
  const { MemberStore, RestaurantStore, TransactionStore } = useRootStore();
  const isWanted = useHasBeenFocused() && MemberStore.isSignedIn;

  useEffect(() => {
    if (!isWanted) return;
    RestaurantStore.loadMissingRestaurants();
    if (!TransactionStore.loaded) TransactionStore.loadTransactions();
  }, [RestaurantStore, TransactionStore, isWanted]);

  useEffect(
    () =>
      reaction(
        () => MemberStore.profile?.balances.points,
        (points) => {
          if (points === undefined) return;
          MemberStore.loadPointsInDollarsSaved();
          if (TransactionStore.loaded) TransactionStore.loadTransactions();
        },
        { fireImmediately: true },
      ),
    [MemberStore, TransactionStore],
  );
}
