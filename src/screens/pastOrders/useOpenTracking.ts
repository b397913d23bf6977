/*
 * Returns a callback that first records an analytics event and then opens the web view modal with
 * the given address under a fixed header logo. The caller supplies only the address.
 */
import { type NavigationProp, useNavigation } from "@react-navigation/native";
import { ANALYTICS_EVENTS, NAVIGATION } from "@/constants";
import type { RouteParams } from "@/navigation/routes";
import { analytics } from "@/services/analytics";

/** Shows the courier's page of a delivery inside the app. */
export function useOpenTracking(): (url: string) => void {
  const navigation = useNavigation<NavigationProp<RouteParams>>();
  return (url) => {
    analytics.track(ANALYTICS_EVENTS.ORDER_DELIVERY_TRACKING_OPENED);
    navigation.navigate(NAVIGATION.WEBVIEW_MODAL, { url, headerLogo: "uberLogo" });
  };
}
