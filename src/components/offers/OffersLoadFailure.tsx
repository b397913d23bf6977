import { LoadFailure } from "@/components/ui/LoadFailure";
import { useRootStore } from "@/stores/RootStoreContext";

/** For while `OfferStore.hasFailedToLoad`. It has no margin of its own. */
export function OffersLoadFailure() {
  const { OfferStore } = useRootStore();

  function loadAgain(): void {
    OfferStore.loadOffers();
    OfferStore.loadActivatedPromoCodes();
  }

  return <LoadFailure className="" onRetry={loadAgain} what="your offers" />;
}
