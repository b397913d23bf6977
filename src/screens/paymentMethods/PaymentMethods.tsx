/*
 * Loads the member's cards once they are signed in and lists them, or offers the sign-in instead.
 * PaymentMethods owns the load and the page frame, and StoredCards reads the outcome from the same
 * store: an error, an empty list or the cards. The frame shows its loading state until a first
 * answer has come, so the outcome isn't told too early. A press on a card opens its detail screen
 * with a snapshot of it.
 */
import { observer } from "mobx-react-lite";
import { getSnapshot } from "mobx-state-tree";
import { useEffect, useState } from "react";
import { View } from "react-native";
import { Alert, Screen } from "@/components/legacy";
import { SignInInstead } from "@/components/loyalty/SignInInstead";
import { MoreNavigationScreenLayout, PageNotice, PaymentMethodCard } from "@/components/ui";
import { ALERT_TYPES, NAVIGATION } from "@/constants";
import type { ScreenProps } from "@/navigation/routes";
import type { StoredPaymentMethod } from "@/stores/payment/Payment";
import { useRootStore } from "@/stores/RootStoreContext";
import { getIconNameForPaymentMethodType } from "./getIconNameForPaymentMethodType";

/** The cards that the member saved with earlier orders. */
export const PaymentMethods = observer(function PaymentMethods({
  navigation,
}: ScreenProps<"PaymentMethods">) {
  const { MemberStore, PaymentStore } = useRootStore();
  const { isSignedIn } = MemberStore;
  // The store's `loaded` outlasts a sign-out and a checkout, which both empty its list.
  const [hasAnswer, setHasAnswer] = useState(false);

  useEffect(() => {
    // Runs again when a guest signs in on this screen, as `isSignedIn` is a dependency.
    // `hasAnswer` waits for the promise to resolve, whether the cards came or the store holds an
    // error, and nothing sets it back.
    if (isSignedIn) PaymentStore.loadPaymentMethods({ restaurantId: "" }).then(() => setHasAnswer(true));
  }, [PaymentStore, isSignedIn]);

  function showCard(card: StoredPaymentMethod): void {
    // A copy: the card leaves the store while its screen is still open.
    navigation.navigate(NAVIGATION.PAYMENT_METHOD_DETAIL, { paymentMethod: getSnapshot(card) });
  }

  // Names this screen as the landing place, so the sign-in knows where the member wanted to go.
  if (!isSignedIn) return <SignInInstead landingScreen={NAVIGATION.PAYMENT_METHODS} />;
  // `loading` alone isn't enough: the first render comes before the effect has started a request,
  // and an empty list would then read as "no saved payment methods".
  return (
    <Screen edges={["left", "right"]} statusBarBackgroundColour="transparent">
      <MoreNavigationScreenLayout
        loading={PaymentStore.loading || !hasAnswer}
        onBack={navigation.goBack}
        testID="payment-methods-screen"
        title="Payment methods"
      >
        <StoredCards onPress={showCard} />
      </MoreNavigationScreenLayout>
    </Screen>
  );
});

/**
 * An observer of its own, because it reads the error and the list itself and has to follow their
 * changes.
 */
const StoredCards = observer(function StoredCards({
  onPress,
}: {
  onPress: (card: StoredPaymentMethod) => void;
}) {
  const { PaymentStore } = useRootStore();

  // Must come before the check for an empty list: a failed load can leave the list empty, and that
  // doesn't mean that the member has no cards.
  if (PaymentStore.error) {
    return (
      <Alert
        accessibilityRole="alert"
        linkProps={{
          linkTitle: "Retry",
          // `hasAnswer` stays true during a retry, so the wait shows only through the store's
          // `loading`.
          onLinkPress: () => PaymentStore.loadPaymentMethods({ restaurantId: "" }),
        }}
        text="Failed to load payment methods"
        type={ALERT_TYPES.ERROR}
      />
    );
  }
  if (PaymentStore.storedPaymentMethods.length === 0) {
    return <PageNotice heading="You currently have no saved payment methods." />;
  }
  return (
    <View className="gap-3">
      {PaymentStore.storedPaymentMethods.map((card) => (
        <PaymentMethodCard
          iconName={getIconNameForPaymentMethodType(card.brand)}
          key={card.id}
          label={`Ending in ${card.lastFour}`}
          onPress={() => onPress(card)}
          testID={`payment-method-${card.id}`}
        />
      ))}
    </View>
  );
});
