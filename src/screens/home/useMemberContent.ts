import { reaction } from "mobx";
import { useEffect } from "react";
import { useRootStore } from "@/stores/RootStoreContext";

/** Loads what is a member's own at each sign-in. A failure stays with its store. */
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
          BrazeStore.loadContentCards();
          PastOrdersStore.loadOrders();
        },
        { fireImmediately: true },
      ),
    [BrazeStore, MemberStore, OfferStore, PastOrdersStore],
  );
}
