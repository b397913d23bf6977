/*
 * Turns one order of the history into the props of its card. Flags and the order's own data decide
 * which parts it gets: a handler left undefined or a text left null stands for a part that isn't
 * offered. Re-ordering and the courier's page are left to hooks, and the open or folded state is
 * written to a Set that the list owns.
 */
import { observer } from "mobx-react-lite";
import { useOrderAgain } from "@/components/orders/useOrderAgain";
import { OrderHistoryCard } from "@/components/ui/OrderHistoryCard";
import { ANALYTICS_EVENTS } from "@/constants";
import { analytics } from "@/services/analytics";
import { useFeature } from "@/stores/flags/useFeature";
import type { PastOrder } from "@/stores/history/PastOrder";
import { useRootStore } from "@/stores/RootStoreContext";
import { formatOrderDate, formatOrderItems } from "./cardTexts";
import { useOpenTracking } from "./useOpenTracking";

type PreviousOrderProps = {
  order: PastOrder;
  /** The list's memory of which cards are open: it outlasts a card that is scrolled far away. */
  expandedIds: Set<string>;
};

/** The card of one order in the history. It reads nothing of the cart, which changes far more often. */
export const PreviousOrder = observer(function PreviousOrder({ order, expandedIds }: PreviousOrderProps) {
  const offersReorder = useFeature("reorder");
  // Governs the subtotal and the total together. Points earned are shown without it, provided they
  // are above zero: 2.09 reads "2.09", and 0 gives null.
  const { hasWholeDollarPoints } = useRootStore().FeatureFlagStore;
  const openTracking = useOpenTracking();
  const { isWaiting, orderAgain } = useOrderAgain(order);
  const { id, deliveryTrackingUrl: trackingUrl, pointsEarned } = order;

  // The tap is counted before anything is put into the cart, so a re-order that yields nothing, as
  // when all is sold out, is counted too.
  function handleReorder(): void {
    analytics.track(ANALYTICS_EVENTS.REORDER_CLICKED);
    orderAgain();
  }

  return (
    <OrderHistoryCard
      date={formatOrderDate(order)}
      deliveryInfo={trackingUrl ? { trackingUrl } : null}
      imageUri={order.showcaseProduct?.image}
      isReordering={isWaiting}
      items={formatOrderItems(order)}
      itemsPreview={order.productNamesJoined}
      onExpandedChange={(isExpanded) => (isExpanded ? expandedIds.add(id) : expandedIds.delete(id))}
      onReorder={offersReorder ? handleReorder : undefined}
      onViewDeliveryDetails={trackingUrl ? () => openTracking(trackingUrl) : undefined}
      pointsEarned={pointsEarned > 0 ? pointsEarned.toFixed(2) : null}
      pointsSpent={order.pointsSpent}
      startsExpanded={expandedIds.has(id)}
      subtotal={hasWholeDollarPoints ? order.formattedTotal : null}
      testID={`past-order-${id}`}
      total={hasWholeDollarPoints ? order.formattedTotalAfterPoints : null}
      zestaPoints={order.pointsSpentAmountFormatted}
    />
  );
});
