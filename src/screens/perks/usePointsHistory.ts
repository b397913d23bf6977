import { reaction } from "mobx";
import { useEffect } from "react";
import { useRootStore } from "@/stores/RootStoreContext";

/** Loads what explains a member's balance when they sign in, and again whenever it moves. */
export function usePointsHistory(): void {
  const { MemberStore, RestaurantStore, TransactionStore } = useRootStore();

  useEffect(
    () =>
      reaction(
        () => MemberStore.profile?.balances.points,
        (points, pointsBefore) => {
          if (points === undefined) return;
          if (!RestaurantStore.loaded && !RestaurantStore.loading) RestaurantStore.loadRestaurants();
          if (!TransactionStore.loaded || pointsBefore !== undefined) TransactionStore.loadTransactions();
          MemberStore.loadPointsInDollarsSaved();
        },
        { fireImmediately: true },
      ),
    [MemberStore, RestaurantStore, TransactionStore],
  );
}
