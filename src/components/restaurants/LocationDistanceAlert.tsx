import { observer } from "mobx-react-lite";
import { useEffect, useState } from "react";
import { InPageMessage } from "@/components/ui/InPageMessage";
import { useIsScreenFocused } from "@/components/ui/useIsScreenFocused";
import { ORDER_TYPES, type OrderType } from "@/constants";
import { checkPermission, getLocationIfAlreadyGrantedPermission, type Position } from "@/services/location";
import { useFeature } from "@/stores/flags/useFeature";
import { useRootStore } from "@/stores/RootStoreContext";
import { distanceBetween } from "@/stores/restaurants/distanceBetween";

const CHECK_INTERVAL = 15_000;

const THRESHOLD_NAMES: Partial<Record<OrderType, "pickup" | "dinein" | "delivery">> = {
  [ORDER_TYPES.PICK_UP]: "pickup",
  [ORDER_TYPES.DINE_IN]: "dinein",
  [ORDER_TYPES.DELIVERY]: "delivery",
};

type LocationDistanceAlertProps = {
  /** Without one, the order's. */
  orderType?: OrderType;
  /** Without both, the order's restaurant or delivery address. */
  latitude?: number | null;
  longitude?: number | null;
  showInfoWhenGeoDisabled?: boolean;
  testID?: string;
};

/** Warns that the device is far from the place that the order is for. It never asks for the permission to know. */
export const LocationDistanceAlert = observer(function LocationDistanceAlert({
  orderType: givenOrderType,
  latitude,
  longitude,
  showInfoWhenGeoDisabled = false,
  testID,
}: LocationDistanceAlertProps) {
  const { DeliveryStore, OrderingContextStore } = useRootStore();
  const thresholds = useFeature("LocationAlert") || {};
  const position = useDevicePosition();

  const orderType = givenOrderType ?? OrderingContextStore.orderType;
  const thresholdName = orderType && THRESHOLD_NAMES[orderType];
  const threshold = thresholdName && thresholds[thresholdName];
  if (!threshold || position === undefined) return null;

  const isDelivery = orderType === ORDER_TYPES.DELIVERY;
  const body = `Please check your ${isDelivery ? "address" : "restaurant"} before continuing.`;
  if (!position) {
    if (!showInfoWhenGeoDisabled) return null;
    return <InPageMessage body={body} heading="Location access is off" testID={testID} variant="info" />;
  }

  const placeOfOrder = isDelivery ? DeliveryStore.deliveryAddress : OrderingContextStore.restaurant;
  const place = latitude && longitude ? { latitude, longitude } : placeOfOrder;
  // Whoever shares only the approximate position may be at the place itself.
  if (!place || distanceBetween(position, place) - (position.accuracy ?? 0) < threshold) return null;
  return <InPageMessage body={body} heading="Looks like you're far away" testID={testID} variant="warning" />;
});

/** Undefined until the device has said where it is, null while the app may not know. A covered screen doesn't check. */
function useDevicePosition(): Position | null | undefined {
  const { LocationStore } = useRootStore();
  const isOnScreen = useIsScreenFocused();
  const [position, setPosition] = useState<Position | null>();

  useEffect(() => {
    if (!isOnScreen) return;
    let isWanted = true;

    async function check(): Promise<void> {
      const found = await getLocationIfAlreadyGrantedPermission();
      // A device that can't tell, as in a cellar, isn't one that keeps it secret.
      const isSecret = !found && !(await checkPermission());
      if (!isWanted) return;
      setPosition(found ?? (isSecret ? null : undefined));
      if (found) LocationStore.setCurrentLocation(found);
    }

    check();
    const timer = setInterval(check, CHECK_INTERVAL);
    return () => {
      isWanted = false;
      clearInterval(timer);
    };
  }, [isOnScreen, LocationStore]);

  return position;
}
