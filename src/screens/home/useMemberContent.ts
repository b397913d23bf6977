import { useFocusEffect } from "@react-navigation/native";
import { reaction } from "mobx";
import { useCallback, useEffect } from "react";
import { useRootStore } from "@/stores/RootStoreContext";
import { isRunning } from "@/stores/storeFlow";

/**
 * Loads what is a member's own at each sign-in, and the orders when the tab comes into sight while it shows one on its way.
 * A failure stays with its store.
 */
export function useMemberContent(): void {
  const { BrazeStore, MemberStore, OfferStore, PastOrdersStore } = useRootStore();

  useEffect(
    () =>
      reaction(
        () => MemberStore.isSignedIn,
        (isSignedIn) => {
          if (!isSignedIn) return;
          OfferStore.loadOffers();
          OfferStore.loadActivatedPromoCodes();
          if (!isRunning(BrazeStore, "loadContentCards")) BrazeStore.loadContentCards();
          PastOrdersStore.refreshOrders();
        },
        { fireImmediately: true },
      ),
    [BrazeStore, MemberStore, OfferStore, PastOrdersStore],
  );

  useFocusEffect(
    useCallback(() => {
      if (PastOrdersStore.activeOrderCount > 0) PastOrdersStore.refreshOrders();
    }, [PastOrdersStore]),
  );
}
