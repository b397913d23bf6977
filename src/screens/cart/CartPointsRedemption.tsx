import { observer } from "mobx-react-lite";
import { useRef } from "react";
import { View } from "react-native";
import { PointsRedemptionSheet, PointsRedemptionToggleRow, type SheetHandle } from "@/components/ui";
import { ANALYTICS_EVENTS, NAVIGATION } from "@/constants";
import { dollarsFromCentsFormatter } from "@/formatters";
import { analytics } from "@/services/analytics";
import { useRootStore } from "@/stores/RootStoreContext";
import { useCartPointsRedemption } from "./useCartPointsRedemption";
import { useCartSheet } from "./useCartSheet";

const SIGN_IN_DELAY = 300;

/** Lets a member pay part of the order with points. The choice goes along to the payment. */
export const CartPointsRedemption = observer(function CartPointsRedemption() {
  const { CartStore } = useRootStore();
  const { leaveFor } = useCartSheet();
  const amountSheet = useRef<SheetHandle>(null);
  const { loyaltyAppliedCents, maxPointsAmountDollars, pointsToggleOn, showZestaPointsToggle } =
    useCartPointsRedemption();
  const appliedDollars = dollarsFromCentsFormatter(loyaltyAppliedCents);

  function handleToggle(isOn: boolean): void {
    CartStore.togglePoints(isOn);
    if (isOn) amountSheet.current?.present();
  }

  function handleSignIn(): void {
    analytics.track(ANALYTICS_EVENTS.USER_SIGN_IN_CLICKED, { location: "Cart" });
    const params = { landingScreen: NAVIGATION.MENU, initialScreen: "AccountSignIn" } as const;
    leaveFor("App", { screen: NAVIGATION.LOGIN_FLOW, params }, SIGN_IN_DELAY);
  }

  if (!showZestaPointsToggle) return null;
  return (
    <View className="min-h-11 justify-center rounded-lg bg-warm-white-1 px-3 py-1">
      <PointsRedemptionToggleRow
        availablePointsDollars={maxPointsAmountDollars.toFixed(2)}
        disabled={maxPointsAmountDollars <= 0}
        disabledReason={CartStore.pointsPaymentDisabledReason}
        enabled={pointsToggleOn}
        onMessagePress={pointsToggleOn ? () => amountSheet.current?.present() : undefined}
        onSignInPress={handleSignIn}
        onToggle={handleToggle}
        pointsAmountDollars={appliedDollars}
      />
      <PointsRedemptionSheet
        amount={appliedDollars}
        maxAmount={maxPointsAmountDollars}
        onApply={() => amountSheet.current?.dismiss()}
        onChange={(dollars) => CartStore.setLoyaltyPointsToRedeem(Math.min(dollars, maxPointsAmountDollars))}
        ref={amountSheet}
      />
    </View>
  );
});
