import { observer } from "mobx-react-lite";
import { useEffect } from "react";
import { View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { KilojoulesNote } from "@/components/checkout/KilojoulesNote";
import {
  BelowTheFold,
  ChevronPattern,
  getFooterSpacerHeight,
  HandwritingHeader,
  InPageMessage,
  ModalSheetKeyboardSpacer,
  ModalSheetScrollView,
  Text,
} from "@/components/ui";
import { ANALYTICS_EVENTS } from "@/constants";
import { analytics } from "@/services/analytics";
import { useRootStore } from "@/stores/RootStoreContext";
import { CartEmptyState } from "./CartEmptyState";
import { CartErrors } from "./CartErrors";
import { CartFooter } from "./CartFooter";
import { CartNotes } from "./CartNotes";
import { CartOffers } from "./CartOffers";
import { CartOrderItems } from "./CartOrderItems";
import { CartOrderSettings } from "./CartOrderSettings";
import { CartTotals } from "./CartTotals";
import { GroupSubmissionFailure } from "./GroupSubmissionFailure";
import { useShowZestaPointsToggle } from "./useCartPointsRedemption";

const BUTTON_HEIGHT = 56;
const POINTS_ROW_HEIGHT = 56;
const CHEVRONS_HEIGHT = 46;

/** The order as it stands. Each piece watches its own part of it, so that a change draws little. */
export const CartScreen = observer(function CartScreen() {
  const { CartStore, GroupOrderStore, OrderStore } = useRootStore();
  const { isGroupInvitee } = GroupOrderStore;
  const footerHeight = getFooterSpacerHeight(useSafeAreaInsets().bottom, {
    buttonHeight: BUTTON_HEIGHT,
    extraGap: useShowZestaPointsToggle() ? POINTS_ROW_HEIGHT : 0,
  });
  useCartViewedReport();

  function clearOrder(): void {
    // Without an answer it would last for minutes.
    if (OrderStore.isValidating) CartStore.abandonValidation();
    CartStore.afterValidation(CartStore.removeAllSubCarts);
  }

  const header = <HandwritingHeader>{GroupOrderStore.name ?? "Your order"}</HandwritingHeader>;

  if (CartStore.isCartRemoved) {
    return (
      <ModalSheetScrollView>
        {header}
        <CartEmptyState onUndo={() => CartStore.afterValidation(CartStore.undoRemoveAllSubCarts)} />
      </ModalSheetScrollView>
    );
  }

  return (
    <>
      {/* A group's guest sends their order from here: what is on its way can't be changed. */}
      <View className="flex-1" pointerEvents={OrderStore.isSubmitting ? "none" : "auto"}>
        <ModalSheetScrollView keyboardAware>
          {header}
          <View className="container gap-4">
            <CartErrors />
            <CartOrderSettings />
            <CartOrderItems onClearOrder={clearOrder} />
            {isGroupInvitee && !!CartStore.notes && (
              <InPageMessage
                body={`Your notes don't go with a group's order. Please tell the restaurant yourself: “${CartStore.notes}”`}
              />
            )}
            {isGroupInvitee ? (
              <Text className="rounded-2xl bg-fresh-white p-4 text-sm leading-relaxed-1.5">
                Once you confirm your order, it will be added to the group's. Just a heads up: once added, it
                can't be changed.
              </Text>
            ) : (
              <CartNotes />
            )}
          </View>
          <BelowTheFold>
            {!isGroupInvitee && <CartOffers />}
            <View className="container gap-4 pt-4">
              <CartTotals />
              <KilojoulesNote />
              {isGroupInvitee && (
                <View className="gap-1">
                  <SmallPrint>Zesta-Perks offers are not redeemable on group orders</SmallPrint>
                  <SmallPrint>Only the person paying for the order will earn Zesta-PERKS</SmallPrint>
                </View>
              )}
            </View>
          </BelowTheFold>
          <ModalSheetKeyboardSpacer
            baseMinHeight={footerHeight}
            bottomOffset={footerHeight}
            decorationHeight={CHEVRONS_HEIGHT}
            flexGrow
          />
          <ChevronPattern />
        </ModalSheetScrollView>
        <CartFooter />
      </View>
      {isGroupInvitee && <GroupSubmissionFailure />}
    </>
  );
});

function SmallPrint({ children }: { children: string }) {
  return <Text className="text-xs leading-normal-1.4 text-grey-70">{children}</Text>;
}

function useCartViewedReport(): void {
  const { CartStore, GroupOrderStore } = useRootStore();
  const { group } = GroupOrderStore;

  useEffect(() => {
    analytics.track(ANALYTICS_EVENTS.CART_VIEWED, {
      products: CartStore.analyticsProducts,
      total: CartStore.totalPrices.dollarValue,
      coupon: CartStore.offer?.description,
    });
    // In another group it counts as another cart.
  }, [group, CartStore]);
}
