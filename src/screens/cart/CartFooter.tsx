import { observer } from "mobx-react-lite";
import { ModalSheetStickyFooter } from "@/components/ui";
import { colors } from "@/constants";
import { MENU_TAB } from "@/navigation/openMenu";
import type { RootStore } from "@/stores/RootStore";
import { useRootStore } from "@/stores/RootStoreContext";
import { CartFooterActions } from "./CartFooterActions";
import { CartPointsRedemption } from "./CartPointsRedemption";
import { useShowZestaPointsToggle } from "./useCartPointsRedemption";
import { useCartSheet } from "./useCartSheet";
import { useCheckout } from "./useCheckout";

export const CartFooter = observer(function CartFooter() {
  const stores = useRootStore();
  const { leaveFor } = useCartSheet();
  const { checkOut, isLoadingAccount } = useCheckout();
  const hasPointsRow = useShowZestaPointsToggle();
  const busyTitle = isLoadingAccount ? "Loading account" : describeWait(stores);

  return (
    <ModalSheetStickyFooter
      backgroundColor={hasPointsRow ? colors.warmWhite3 : undefined}
      className="gap-3"
      revealThreshold="always"
    >
      <CartPointsRedemption />
      <CartFooterActions
        checkoutDisabled={!!busyTitle || !stores.CartStore.allowCheckout}
        checkoutTitle={
          busyTitle ?? (stores.GroupOrderStore.isGroupInvitee ? "Add to group order" : "Checkout")
        }
        isLoading={!!busyTitle}
        onCheckout={checkOut}
        onKeepBrowsing={() => leaveFor("App", MENU_TAB, 0)}
        showKeepBrowsing={!stores.FeatureFlagStore.hasWholeDollarPoints}
      />
    </ModalSheetStickyFooter>
  );
});

/** Undefined while the checkout waits for nothing. */
function describeWait({
  CartStore,
  DeliveryStore,
  GroupOrderStore,
  MenuStore,
}: RootStore): string | undefined {
  if (MenuStore.showMenuLoading) return "Loading menu";
  // A refusal is asked about again and again, and the cart says why.
  if (DeliveryStore.loading && !DeliveryStore.refusal) return "Estimating delivery";
  if (GroupOrderStore.isLookingOnceMore) return "Checking group";
  return CartStore.loading ? "Validating order" : undefined;
}
