import { type NavigationProp, useNavigation } from "@react-navigation/native";
import { useState } from "react";
import { SHEET_ROUTES } from "@/constants";
import type { RouteParams } from "@/navigation/routes";
import type { PastOrder } from "@/stores/history/PastOrder";
import { useRootStore } from "@/stores/RootStoreContext";

/** What a press on a past order does: it puts the order into the cart, and shows that. */
export function useOrderAgain(order: PastOrder): { orderAgain: () => void; isWaiting: boolean } {
  const navigation = useNavigation<NavigationProp<RouteParams>>();
  const { AlertsStore, PastOrdersStore } = useRootStore();
  const [isWaiting, setIsWaiting] = useState(false);

  function addToCart(): void {
    if (!order.isAvailableAtCurrentRestaurant) {
      order.tellUnavailable();
      return;
    }
    order.addOrderItemsToCart();
    navigation.navigate(SHEET_ROUTES.CART);
  }

  async function waitForOptions(): Promise<void> {
    setIsWaiting(true);
    await order.loadOptions();
    setIsWaiting(false);
    // Whoever has gone on may be paying for what the cart holds. A sign-out takes the history along.
    if (!navigation.isFocused() || !PastOrdersStore.getOrderById(order.id)) return;
    if (order.lacksOptions) {
      AlertsStore.add({
        title: "We couldn't load your order",
        body: "Please check your internet connection and try again.",
      });
    } else {
      addToCart();
    }
  }

  return { orderAgain: () => (order.lacksOptions ? waitForOptions() : addToCart()), isWaiting };
}
