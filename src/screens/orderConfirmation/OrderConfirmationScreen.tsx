/*
 * Draws the page shown once an order is placed, either inside an enclosing sheet or as a screen
 * with a sheet surface of its own. The outer component decides once whether there is an order to
 * follow and otherwise renders GoBack. The middle one holds the side effects: it clears the placed
 * cart after the first draw and closes the confirmation at blur and at unmount. The page takes its
 * amounts from a snapshot made while it first renders, which comes before those effects run. The
 * two message components read the stores live and are observers for that reason.
 */
import { observer } from "mobx-react-lite";
import { useContext, useEffect, useState } from "react";
import { View } from "react-native";
import {
  ChevronPattern,
  HandwritingHeader,
  ModalSheetFloatingHeader,
  ModalSheetScrollView,
  PointsEarnedTile,
  Text,
} from "@/components/ui";
import { icons } from "@/components/ui/icons";
import { SheetSurface } from "@/components/ui/ModalSheet/SheetSurface";
import { GoBack } from "@/navigation/GoBack";
import type { ScreenProps } from "@/navigation/routes";
import { useRootStore } from "@/stores/RootStoreContext";
import { type ModalCallbacks, ModalCallbacksContext } from "../cart/ModalCallbacksContext";
import { OrderDetailsCard } from "./OrderDetailsCard";
import { OrderItemsSection } from "./OrderItemsSection";
import { OrderTotalsSection } from "./OrderTotalsSection";
import { useConfirmationSnapshot } from "./useConfirmationSnapshot";

const SUBHEADING = "px-2 text-center text-base leading-normal-1.4";

type OrderConfirmationScreenProps = ScreenProps<"OrderConfirmation">;

/** Shows the order that was just placed, reports the purchase and empties the cart. */
export function OrderConfirmationScreen(props: OrderConfirmationScreenProps) {
  const { OrderStore } = useRootStore();
  // A context value means that the page lies inside a sheet; without one it is a screen of its
  // own.
  const sheet = useContext(ModalCallbacksContext);
  // Outside the sheet a push message may open it at any time.
  const [followsOrder] = useState(() => !!sheet || OrderStore.isBeingConfirmed);
  // The choice sits in state, so a later change of isBeingConfirmed can't swap the page for GoBack
  // while it is still in view.
  return followsOrder ? <Confirmation {...props} sheet={sheet} /> : <GoBack />;
}

function Confirmation({ sheet, navigation }: OrderConfirmationScreenProps & { sheet?: ModalCallbacks }) {
  const { OrderStore } = useRootStore();
  // With a sheet, its parent navigation is the one listened to. The function is a dependency of
  // the effect below, so a new identity would run the cleanup and close the confirmation early.
  const { addListener } = sheet?.parentNavigation ?? navigation;

  useEffect(() => {
    OrderStore.clearPlacedCart();
    // It is still drawn while it slides away.
    const stopListening = addListener("blur", OrderStore.closeConfirmation);
    // Unmounting closes the confirmation too, for a removal without a blur. One visit can
    // therefore call closeConfirmation twice.
    return () => {
      stopListening();
      OrderStore.closeConfirmation();
    };
  }, [OrderStore, addListener]);

  // Behind it lies only the emptied cart: the back button of phone or browser does nothing.
  useEffect(
    () =>
      navigation.addListener("beforeRemove", (event) => {
        // Outside a sheet the event must pass, since the close button there leaves through
        // navigation.goBack.
        if (sheet) event.preventDefault();
      }),
    [sheet, navigation],
  );

  // A sheet already supplies the surface around the page, so the surface and the close button are
  // added just for the standalone screen.
  if (sheet) return <ConfirmationPage />;
  return (
    <SheetSurface>
      <ModalSheetFloatingHeader onClose={navigation.goBack} />
      <ConfirmationPage />
    </SheetSurface>
  );
}

/** Only shows the order: it changes nothing. */
export function ConfirmationPage() {
  // What remains in totals goes to OrderTotalsSection as props, so a field added to the snapshot
  // ends up there unless it is taken out here.
  const { isGroupInvitee, items, itemCount, earnedDollars, ...totals } = useConfirmationSnapshot();
  return (
    // Nothing in it can take the focus, and a keyboard scrolls only what has it.
    <ModalSheetScrollView tabIndex={0}>
      <HandwritingHeader testID="order-confirmation-title">
        {isGroupInvitee ? "You're all set" : "Get excited"}
      </HandwritingHeader>
      <View className="container grow gap-6 pb-8">
        {isGroupInvitee ? <GroupGuestMessage /> : <MemberMessage earnedDollars={earnedDollars} />}
        <OrderDetailsCard isGroupInvitee={isGroupInvitee} testID="order-details-card" />
        <OrderItemsSection itemCount={itemCount} items={items} testID="order-items-section" />
        <OrderTotalsSection {...totals} testID="order-totals-section" />
      </View>
      <ChevronPattern />
    </ModalSheetScrollView>
  );
}

const GroupGuestMessage = observer(function GroupGuestMessage() {
  const { tableNumber } = useRootStore().OrderConfirmationState;
  const ending = tableNumber ? `, it will be delivered to table ${tableNumber}.` : ".";
  return (
    <>
      <Text className={SUBHEADING}>
        {`Your items have been added to the group order. Once the group order is submitted${ending}`}
      </Text>
      <Text className={SUBHEADING}>To add something else, open the group's link again.</Text>
    </>
  );
});

/** The balance follows the profile, which is loaded anew after each order. */
const MemberMessage = observer(function MemberMessage({ earnedDollars }: { earnedDollars?: string }) {
  const { FeatureFlagStore, MemberStore, OrderConfirmationState } = useRootStore();
  const { profile } = MemberStore;
  // Until isNewBalanceKnown is true the tile gets no dollar balance, though it does get the
  // points.
  const { confirmationSubheading, isNewBalanceKnown } = OrderConfirmationState;
  if (!FeatureFlagStore.hasWholeDollarPoints) return null;
  return (
    <>
      <Text className={SUBHEADING} testID="order-confirmation-subheading">
        {confirmationSubheading}
      </Text>
      {profile && !!earnedDollars && (
        <PointsEarnedTile
          balanceDollars={isNewBalanceKnown ? profile.displayPointsInDollars : undefined}
          balancePoints={profile.displayPoints}
          earnedDollars={earnedDollars}
          logoSource={icons.duredorivuLogo}
          testID="points-earned-banner"
        />
      )}
    </>
  );
});
