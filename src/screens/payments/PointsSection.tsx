/*
 * Offers points in one of two forms, chosen by a feature flag: an amount towards the order, or a
 * switch that pays all of it. A spinner holds the place until the flags are known, so the member
 * doesn't see one form swapped for the other. Both forms read and change the choice in CartStore,
 * and keep only what is unfolded or shown in local state. The picker's ref goes to the first form
 * alone, so its owner must expect null.
 */
import { observer } from "mobx-react-lite";
import { type Ref, useState } from "react";
import { View } from "react-native";
import { LoadingSpinner } from "@/components/legacy/LoadingSpinner";
import {
  InPageMessage,
  ModalSheetTextInput,
  PointsEditSection,
  type PointsQuantityPickerHandle,
  PointsRedemptionToggleRow,
  Pressable,
} from "@/components/ui";
import { PAYMENT_TYPES } from "@/constants";
import { useRootStore } from "@/stores/RootStoreContext";
import { CheckoutSection } from "./CheckoutSection";
import { RedeemPointsCard } from "./components";

type PointsSectionProps = { pickerRef: Ref<PointsQuantityPickerHandle> };

export const PointsSection = observer(function PointsSection(props: PointsSectionProps) {
  const { hasFeatureFlags, hasWholeDollarPoints } = useRootStore().FeatureFlagStore;
  return (
    <CheckoutSection title="Redeem Points">
      {!hasFeatureFlags ? (
        <LoadingSpinner what="your points" />
      ) : hasWholeDollarPoints ? (
        <PointsForAnyPart {...props} />
      ) : (
        <PointsForWholeOrder />
      )}
    </CheckoutSection>
  );
});

/**
 * The choice and the amount live in CartStore. The ref is filled only while the editor is
 * expanded, since the picker is mounted only then.
 */
const PointsForAnyPart = observer(function PointsForAnyPart({ pickerRef }: PointsSectionProps) {
  const { CartStore, MemberStore } = useRootStore();
  const { maxPointsDollars, pointsShareCents } = CartStore;
  const [pointsEditorExpanded, setPointsEditorExpanded] = useState(false);
  const pointsChosen = CartStore.hasPaymentType(PAYMENT_TYPES.LOYALTY);
  // A profile that hasn't loaded, or has no points to display, disables the row just as a refusal
  // by the cart does.
  const disabled = CartStore.pointsPaymentDisabled || !MemberStore.profile?.displayPoints;
  const canEdit = pointsChosen && !disabled;
  // Derived rather than stored: if points are switched off or disabled elsewhere, the editor
  // closes at once, though pointsEditorExpanded may still be true.
  const isExpanded = canEdit && pointsEditorExpanded;

  // Switching on also opens the editor, so the amount can be changed straight away. Switching off
  // folds it, so that a later choice of points made elsewhere doesn't find it open.
  function handleTogglePoints(isOn: boolean): void {
    CartStore.togglePoints(isOn);
    setPointsEditorExpanded(isOn);
  }

  // The cart counts cents and these components take dollars: 450 cents are passed as 4.5. The
  // maximum is in dollars already. Without canEdit the chevron gets no handler.
  return (
    <View className="gap-4 rounded-lg bg-fresh-white p-4">
      <PointsRedemptionToggleRow
        availablePointsDollars={maxPointsDollars.toFixed(2)}
        disabled={disabled}
        disabledReason={CartStore.pointsPaymentDisabledReason}
        enabled={pointsChosen}
        isExpanded={isExpanded}
        onChevronPress={canEdit ? () => setPointsEditorExpanded(!isExpanded) : undefined}
        onToggle={handleTogglePoints}
        pointsAmountDollars={pointsShareCents / 100}
        showChevron
        testID="checkout-points-redemption-row"
      />
      {isExpanded && (
        <View className="border-t border-warm-white-3 pt-4">
          <PointsEditSection
            amount={pointsShareCents / 100}
            maxAmount={maxPointsDollars}
            onChange={CartStore.setLoyaltyPointsToRedeem}
            pickerRef={pickerRef}
            TextInputComponent={ModalSheetTextInput}
            testID="checkout-points-edit-section"
          />
        </View>
      )}
    </View>
  );
});

const PointsForWholeOrder = observer(function PointsForWholeOrder() {
  const { CartStore, MemberStore } = useRootStore();
  const { pointsPaymentDisabledMessage: refusal } = CartStore;
  const [showPointsDisabledMessage, setShowPointsDisabledMessage] = useState(false);
  // Setting state during render makes React render again at once, and the condition is false the
  // second time, so it doesn't loop. Without this reset, a refusal that went away and came back
  // would show its message before any new press.
  if (showPointsDisabledMessage && !refusal) setShowPointsDisabledMessage(false);

  // While there is a refusal the inner View ignores touches, so a press on the card reaches the
  // outer Pressable, which reveals the reason. Without a refusal the card handles its own presses.
  // The outer one is hidden from accessibility, as it is no control of its own.
  return (
    <>
      <Pressable
        accessible={false}
        activeOpacity={1}
        focusable={false}
        onPress={() => setShowPointsDisabledMessage(true)}
        testID="redeem-points-area"
      >
        <View pointerEvents={refusal ? "none" : "auto"}>
          <RedeemPointsCard
            availablePoints={MemberStore.profile?.balances.points}
            disabled={!!refusal}
            disabledMessage={refusal?.heading}
            enabled={CartStore.hasPaymentType(PAYMENT_TYPES.LOYALTY)}
            onToggle={CartStore.togglePoints}
            requiredPoints={CartStore.totalPrices.points}
            testID="redeem-points-card"
          />
        </View>
      </Pressable>
      {showPointsDisabledMessage && refusal && <InPageMessage {...refusal} variant="error" />}
    </>
  );
});
