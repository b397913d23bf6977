/*
 * Translates the ordering context into the props of `OrderTypePicker`, and a press into a
 * navigation to the settings sheet. The store's fields are taken out in the parameter list, which
 * runs inside the observed render, so a change to one of them redraws the bar.
 */
import type { NavigationProp } from "@react-navigation/native";
import { observer } from "mobx-react-lite";
import { OrderTypePicker, type OrderTypePickerProps } from "@/components/ui/OrderTypePicker";
import { SHEET_ROUTES } from "@/constants";
import type { RouteParams } from "@/navigation/routes";
import type { RootStore } from "@/stores/RootStore";

export type OrderSettingsBarProps = Pick<OrderTypePickerProps, "animatedIndex" | "showDivider"> & {
  navigation: Pick<NavigationProp<RouteParams>, "navigate">;
  orderingContextStore: RootStore["OrderingContextStore"];
  orderTime: string;
};

/** The order's settings above a tab's sheet. A press opens them. */
export const OrderSettingsBar = observer(function OrderSettingsBar({
  navigation,
  orderingContextStore: { fulfilmentOrEmpty, orderType, restaurant },
  orderTime,
  ...look
}: OrderSettingsBarProps) {
  // Without a restaurant, `location` becomes the invitation to choose, and `hasRestaurant` tells
  // the picker that it is no name.
  return (
    <OrderTypePicker
      {...look}
      hasRestaurant={!!restaurant}
      inset
      location={restaurant?.formattedName ?? "Select the order type"}
      onPress={() => navigation.navigate(SHEET_ROUTES.ORDER_SETTINGS)}
      orderType={orderType}
      tableNumber={fulfilmentOrEmpty.tableNumber}
      time={orderTime}
    />
  );
});
