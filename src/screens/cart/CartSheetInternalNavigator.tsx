/*
 * Runs the checkout's own stack inside the sheet and draws a single header above it. After a state
 * change the stack reports the name of its focused route, and that name picks the title, decides
 * whether a back button shows and what closing does. In the other direction the header steers the
 * stack through the shared container ref.
 */
import { useNavigationContainerRef } from "@react-navigation/native";
import { createNativeStackNavigator } from "@react-navigation/native-stack";
import { observer } from "mobx-react-lite";
import { memo, Suspense, useState } from "react";
import { ModalSheetFloatingHeader } from "@/components/ui";
import { InnerNavigationContainer } from "@/navigation/InnerNavigationContainer";
// biome-ignore lint/style/noRestrictedImports: this is a navigator too, and its screens come in the same script.
import { rare } from "@/navigation/navigators/rare";
import type { RouteParams } from "@/navigation/routes";
import { stackRules } from "@/navigation/stackRules";
import { OrderConfirmationScreen } from "../orderConfirmation/OrderConfirmationScreen";
import { CartScreen } from "./CartScreen";
import { type ModalCallbacks, ModalCallbacksContext } from "./ModalCallbacksContext";
import { useUpsellOnce } from "./useUpsellOnce";

/**
 * Keys must match the screen names in the stack below. A route without an entry, such as
 * "Payments", gives an undefined title.
 */
const TITLES: Partial<Record<string, string>> = {
  AddPaymentMethod: "Add card",
  AddGiftCard: "Add gift card",
};

const Stack = createNativeStackNavigator<RouteParams>();
const getPayments = rare("Payments");
const getAddPaymentMethod = rare("AddPaymentMethodScreen");
const getAddGiftCard = rare("AddGiftCardScreen");

type CartSheetInternalNavigatorProps = {
  callbacks: ModalCallbacks;
  onCloseConfirmation: () => void;
  /** Meanwhile the close button does nothing. */
  isSubmitting: boolean;
};

/** The screens of the checkout, under one header. */
export const CartSheetInternalNavigator = observer(function CartSheetInternalNavigator({
  callbacks,
  onCloseConfirmation,
  isSubmitting,
}: CartSheetInternalNavigatorProps) {
  const container = useNavigationContainerRef();
  // Undefined until the stack first reports a change, and the default reads that as "Cart", the
  // first screen in the stack.
  const [route = "Cart", setRoute] = useState<string>();
  const isAtConfirmation = route === "OrderConfirmation";
  const isCartDrawn = useUpsellOnce(callbacks.showUpsellSheet, route === "Cart");

  function handleBack(): void {
    if (container.canGoBack()) container.goBack();
  }

  function handleClose(): void {
    // The confirmation is tested first, so it closes whatever isSubmitting says and bypasses
    // callbacks.onClose, which would track the cart as dismissed.
    if (isAtConfirmation) onCloseConfirmation();
    else if (!isSubmitting) callbacks.onClose();
  }

  // Must stay below the hooks, so that every render calls them in the same order. Until then
  // neither header nor stack is mounted.
  if (!isCartDrawn) return null;
  return (
    <ModalCallbacksContext value={callbacks}>
      <ModalSheetFloatingHeader
        onBack={handleBack}
        onClose={handleClose}
        showBack={route !== "Cart" && !isAtConfirmation}
        title={TITLES[route]}
      />
      <CheckoutStack container={container} isSubmitting={isSubmitting} onRouteChange={setRoute} />
    </ModalCallbacksContext>
  );
});

/**
 * The container ref and the state setter keep their identity between renders, so in practice a
 * change of isSubmitting is what gets past the memo.
 */
type CheckoutStackProps = {
  container: ReturnType<typeof useNavigationContainerRef>;
  isSubmitting: boolean;
  onRouteChange: (name?: string) => void;
};

/** Header and extras come and go without drawing it again. */
const CheckoutStack = memo(function CheckoutStack({
  container,
  isSubmitting,
  onRouteChange,
}: CheckoutStackProps) {
  // With routes Cart and Payments and index 1, this reports "Payments". A missing state reports
  // undefined, which the parent reads as "Cart".
  return (
    <InnerNavigationContainer
      onStateChange={(state) => onRouteChange(state?.routes[state.index]?.name)}
      ref={container}
    >
      <Stack.Navigator
        screenLayout={({ children }) => <Suspense>{children}</Suspense>}
        screenOptions={{ headerShown: false, gestureEnabled: !isSubmitting }}
        UNSTABLE_router={stackRules}
      >
        <Stack.Screen component={CartScreen} name="Cart" />
        <Stack.Screen getComponent={getPayments} name="Payments" />
        {/* Not `rare`: while that loads, a back key would take the confirmation away unseen. */}
        <Stack.Screen
          component={OrderConfirmationScreen}
          name="OrderConfirmation"
          options={{ gestureEnabled: false }}
        />
        <Stack.Screen getComponent={getAddPaymentMethod} name="AddPaymentMethod" />
        <Stack.Screen getComponent={getAddGiftCard} name="AddGiftCard" />
      </Stack.Navigator>
    </InnerNavigationContainer>
  );
});
