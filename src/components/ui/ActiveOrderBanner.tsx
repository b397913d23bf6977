/*
 * Draws a red band over the deliveries that have a tracking URL, and nothing when there are none
 * or the feature flag is off. The URLs are derived from the order store at each drawing, and their
 * number picks both the wording and the destination: one opens its tracking page in a web view,
 * several open the past orders tab. As an observer, the component draws again when the store
 * values it read change.
 */
import type { NavigationProp } from "@react-navigation/native";
import { observer } from "mobx-react-lite";
import { View } from "react-native";
import { ANALYTICS_EVENTS, NAVIGATION } from "@/constants";
import type { RouteParams } from "@/navigation/routes";
import { analytics } from "@/services/analytics";
import { useRootStore } from "@/stores/RootStoreContext";
import { Icon } from "./Icon";
import { Pressable } from "./Pressable";
import { Text } from "./Text";

type ActiveOrderBannerProps = {
  navigation: Pick<NavigationProp<RouteParams>, "navigate">;
  /** The band reaches up this far, behind the status bar. */
  topSafeArea?: number;
};

/** Tells of deliveries that can be followed, and leads to the one's tracking page or to the list of several. */
export const ActiveOrderBanner = observer(function ActiveOrderBanner({
  navigation,
  topSafeArea = 0,
}: ActiveOrderBannerProps) {
  const { FeatureFlagStore, PastOrdersStore } = useRootStore();
  // `|| []` makes `flatMap` drop orders whose URL is null or empty: null, "a" and "" leave just
  // "a". The count below is therefore of orders that can be followed, not of all active ones.
  const trackingUrls = PastOrdersStore.activeOrders.flatMap((order) => order.deliveryTrackingUrl || []);
  if (trackingUrls.length === 0 || !FeatureFlagStore.isActive("show-delivery-tracking")) return null;

  function trackOrder() {
    analytics.track(ANALYTICS_EVENTS.ORDER_DELIVERY_TRACKING_OPENED);
    // The first URL is the only one here, as `trackOrder` is handed out only when the list has one
    // entry.
    navigation.navigate(NAVIGATION.WEBVIEW_MODAL, { url: trackingUrls[0], headerLogo: "uberLogo" });
  }

  // The negative margin pulls the band up and the equal padding pushes its content back down. With
  // a `topSafeArea` of 47 the red starts 47 higher, but the text stays where it was.
  return (
    <View className="w-full bg-primary-red" style={{ marginTop: -topSafeArea, paddingTop: topSafeArea }}>
      {trackingUrls.length === 1 ? (
        <BannerItem action="Track order" label="Order in progress" onPress={trackOrder} />
      ) : (
        <BannerItem
          action="View orders"
          label={`${trackingUrls.length} orders in progress`}
          onPress={() => navigation.navigate(NAVIGATION.PAST_ORDERS_TAB)}
        />
      )}
    </View>
  );
});

/**
 * The spoken label joins both texts, as in "Order in progress. Track order", so a screen reader
 * gives the state and the action as one button. The banner's tests find the button by this exact
 * name.
 */
function BannerItem({ label, action, onPress }: { label: string; action: string; onPress: () => void }) {
  return (
    <Pressable
      accessibilityLabel={`${label}. ${action}`}
      accessibilityRole="button"
      className="container flex-row items-center gap-2 py-3"
      onPress={onPress}
    >
      <Icon height={12} name="trackingDot" width={12} />
      <Text className="flex-1 text-sm font-semibold uppercase tracking-wide text-fresh-white">{label}</Text>
      <Text className="text-sm text-fresh-white underline">{action}</Text>
    </Pressable>
  );
}
