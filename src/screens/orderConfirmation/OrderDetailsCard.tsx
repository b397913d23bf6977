/*
 * Draws a card that tells which restaurant has the order, how the guest receives it and when, with
 * a tracking button for deliveries. It reads the confirmation store live instead of the snapshot,
 * so as an observer it redraws when a tracking link or a time changes there. Small lookups and
 * helpers turn codes and optional fields into text, with a fallback for the heading, the order
 * type and the time.
 */
import { useNavigation } from "@react-navigation/native";
import { observer } from "mobx-react-lite";
import { type ReactNode, useContext } from "react";
import { View } from "react-native";
import { Button, Text } from "@/components/ui";
import { type IconName, icons } from "@/components/ui/icons";
import { ANALYTICS_EVENTS, colors, NAVIGATION, ORDER_TYPES, SCHEDULE_TYPES } from "@/constants";
import type { ScreenProps } from "@/navigation/routes";
import { analytics } from "@/services/analytics";
import type { OrderConfirmationState } from "@/stores/checkout/OrderConfirmationState";
import { useFeature } from "@/stores/flags/useFeature";
import { useRootStore } from "@/stores/RootStoreContext";
import { ModalCallbacksContext } from "../cart/ModalCallbacksContext";

type OrderTypeRow = { icon: IconName; label: string };

const PICK_UP_ROW: OrderTypeRow = { icon: "pickupOrder", label: "Pick up" };
/**
 * Partial makes a lookup possibly undefined, which forces the caller to supply the pick-up row as
 * fallback.
 */
const OTHER_ROWS: Partial<Record<string, OrderTypeRow>> = {
  [ORDER_TYPES.DELIVERY]: { icon: "deliveryOrder", label: "Delivery" },
  [ORDER_TYPES.DINE_IN]: { icon: "dineInOrder", label: "Dine in" },
};

type OrderDetailsCardProps = { isGroupInvitee: boolean; testID?: string };

/** Where, how and when the guest gets the order that was just placed. */
export const OrderDetailsCard = observer(function OrderDetailsCard({
  isGroupInvitee,
  testID,
}: OrderDetailsCardProps) {
  const { OrderConfirmationState: order } = useRootStore();
  const ownNavigation = useNavigation<ScreenProps<"OrderConfirmation">["navigation"]>();
  // The default applies both without a sheet and when the sheet names no parent navigation. Inside
  // a sheet the tracking page is thus opened by the parent.
  const { parentNavigation: navigation = ownNavigation } = useContext(ModalCallbacksContext) ?? {};
  const { deliveryTrackingUrl: url, orderType, restaurant } = order;
  // A missing or unlisted order type finds no row here and is shown as "Pick up".
  const { icon, label } = OTHER_ROWS[orderType ?? ""] ?? PICK_UP_ROW;
  const { address1, suburb, state } = restaurant?.address ?? {};
  // Absent parts are dropped before joining: with address1 and state but no suburb, a single comma
  // stands between the two. With no parts the result is empty and its line isn't drawn.
  const address = [address1, suburb, state].filter(Boolean).join(", ");
  // The hook stands first because && would skip it after a false condition, and hooks must run in
  // the same order at every render.
  const canTrack =
    useFeature("show-delivery-tracking") && !isGroupInvitee && orderType === ORDER_TYPES.DELIVERY;

  // The link comes in as an argument because the check for a missing url doesn't narrow its type
  // inside a function declaration.
  function handleTrackOrder(url: string): void {
    analytics.track(ANALYTICS_EVENTS.ORDER_DELIVERY_TRACKING_OPENED);
    navigation.navigate(NAVIGATION.WEBVIEW_MODAL, { url, headerLogo: "uberLogo" });
  }

  return (
    <View className="gap-4 rounded-lg bg-fresh-white p-4" testID={testID}>
      <Text accessibilityRole="header" className="text-lg font-bold">
        {isGroupInvitee ? "Added to group order" : describeReference(order)}
      </Text>
      <DetailRow icon="galbo" testID={testID && `${testID}-restaurant`}>
        <Text className="text-sm font-semibold">{restaurant?.name}</Text>
        {!!address && <Text className="text-sm text-grey-70">{address}</Text>}
      </DetailRow>
      <DetailRow icon={icon} testID={testID && `${testID}-type`}>
        <Text className="text-sm font-semibold">{label}</Text>
      </DetailRow>
      <DetailRow icon="clock" testID={testID && `${testID}-time`}>
        <Text className="text-sm font-semibold">{getTime(order) ?? "ASAP"}</Text>
      </DetailRow>
      {canTrack && !!url && (
        <Button fullWidth onPress={() => handleTrackOrder(url)} testID="track-order-button">
          Track your order
        </Button>
      )}
    </View>
  );
});

/**
 * The icon component needs a capitalised variable, since JSX reads a lower-case tag as a built-in
 * element.
 */
function DetailRow({ icon, children, testID }: { icon: IconName; children: ReactNode; testID?: string }) {
  const Mark = icons[icon];
  return (
    <View className="flex-row gap-3" testID={testID}>
      <Mark fill={colors.black} height={20} width={20} />
      <View className="flex-1">{children}</View>
    </View>
  );
}

function describeReference({ orderReference }: OrderConfirmationState): string {
  return orderReference ? `Order Reference #${orderReference}` : "Your order";
}

/**
 * Undefined makes the card say "ASAP". A delivery ignores the pickup type; pick-up and dine-in
 * share the second rule, where an ASAP order gives undefined even if a pickup time is set.
 */
function getTime(order: OrderConfirmationState): string | undefined {
  if (order.orderType === ORDER_TYPES.DELIVERY) return order.formattedDeliveryTime;
  return order.orderPickupType === SCHEDULE_TYPES.ASAP ? undefined : order.formattedPickupTime;
}
