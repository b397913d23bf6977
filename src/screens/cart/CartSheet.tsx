import { useNavigation } from "@react-navigation/native";
import { reaction } from "mobx";
import { observer } from "mobx-react-lite";
import { useEffect, useLayoutEffect, useMemo } from "react";
import { SheetSurface } from "@/components/ui/ModalSheet/SheetSurface";
import { ANALYTICS_EVENTS, SHEET_ROUTES } from "@/constants";
import { closeOwnRoute } from "@/navigation/closeOwnRoute";
import type { SheetProps } from "@/navigation/SheetStack";
import { analytics } from "@/services/analytics";
import { useRootStore } from "@/stores/RootStoreContext";
import { CartSheetInternalNavigator } from "./CartSheetInternalNavigator";
import type { ModalCallbacks } from "./ModalCallbacksContext";

/** The whole checkout, from the cart to the confirmation. The stacks show it too, as their route "Cart". */
export const CartSheet = observer(function CartSheet() {
  const navigation = useNavigation<SheetProps<"CartSheet">["navigation"]>();
  const { CartStore, GroupOrderStore, OrderConfirmationState, OrderStore } = useRootStore();
  const { isSubmitting } = OrderStore;

  // Not when the confirmation closes: the guest may go on at the same restaurant.
  useLayoutEffect(() => {
    if (OrderConfirmationState.isHeld && !OrderStore.needsScreen) OrderStore.startNextOrder();
  }, [OrderConfirmationState, OrderStore]);

  useEffect(() => {
    if (!isSubmitting) return;
    navigation.setOptions({ enablePanDownToClose: false });
    return () => navigation.setOptions({ enablePanDownToClose: true });
  }, [navigation, isSubmitting]);

  // Nor does a back key take the sheet away: the answer to the payment would find nobody.
  useEffect(
    () =>
      navigation.addListener("beforeRemove", (event) => {
        if (OrderStore.isSubmitting) event.preventDefault();
        else CartStore.clearRemovedSubCarts();
      }),
    [navigation, CartStore, OrderStore],
  );

  // A group that ended while the app was away leaves its host nothing to look at here.
  useEffect(
    () =>
      reaction(
        () => GroupOrderStore.isHost && !OrderStore.needsScreen,
        (isHosting) => {
          if (!isHosting && CartStore.isEmpty) closeOwnRoute(navigation);
        },
      ),
    [navigation, CartStore, GroupOrderStore, OrderStore],
  );

  const callbacks = useMemo(
    (): ModalCallbacks => ({
      onClose() {
        analytics.track(ANALYTICS_EVENTS.CART_DISMISSED);
        navigation.goBack();
      },
      showUpsellSheet: () => navigation.navigate(SHEET_ROUTES.UPSELL),
      showOrderSettings: () => navigation.navigate(SHEET_ROUTES.ORDER_SETTINGS),
      parentNavigation: navigation,
    }),
    [navigation],
  );

  return (
    <SheetSurface>
      <CartSheetInternalNavigator
        callbacks={callbacks}
        isSubmitting={isSubmitting}
        onCloseConfirmation={navigation.goBack}
      />
    </SheetSurface>
  );
});
