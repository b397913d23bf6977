/*
 * Runs a small stack of screens inside the sheet, in a navigation container of its own with one
 * floating header above it. The container reports its state changes, from which the header gets
 * its title and its back button; the header in turn steers the container through a ref. The
 * callbacks from the props reach the screens by context, so no route has to pass them on.
 */
import { type NavigationState, useNavigationContainerRef } from "@react-navigation/native";
import { createNativeStackNavigator } from "@react-navigation/native-stack";
import { useState } from "react";
import { View } from "react-native";
import { ModalSheetFloatingHeader, ModalSheetScrollProvider } from "@/components/ui";
import { CONTENT_BACKGROUND_STYLE } from "@/components/ui/ModalSheet/constants";
import { InnerNavigationContainer } from "@/navigation/InnerNavigationContainer";
import { stackRules } from "@/navigation/stackRules";
import { DeliveryAddressSearch } from "./DeliveryAddressSearch";
import { DeliveryDetails } from "./DeliveryDetails";
import { DeliveryStreetNumber } from "./DeliveryStreetNumber";
import { OrderSettings } from "./OrderSettings";
import { RestaurantFinder } from "./RestaurantFinder";
import type { OrderSettingsParams } from "./routes";
import { type SheetCallbacks, SheetCallbacksContext } from "./SheetCallbacksContext";

/**
 * Keyed by the route names of the stack below. `OrderSettings` has no entry, so the header shows
 * no title over the form itself.
 */
const TITLES: Partial<Record<string, string>> = {
  RestaurantFinder: "Find a Ardel's",
  DeliveryAddressSearch: "Delivery Address",
  DeliveryStreetNumber: "Delivery Address",
  DeliveryDetails: "Delivery Address",
};

/**
 * Created once for the module: a navigator made during a render would be a new component type each
 * time, and its screens would lose their state.
 */
const Stack = createNativeStackNavigator<OrderSettingsParams>();

/** The form and the screens that it leads to, under one header. */
export function OrderSettingsSheetContent(callbacks: SheetCallbacks) {
  // The header lies outside the inner container, so it needs this ref to go back within the sheet
  // and not in the app around it.
  const container = useNavigationContainerRef();
  // Undefined until the container first reports a change, which reads as being on the form: no
  // back button, no title. Once `DeliveryAddressSearch` is pushed, `index` is 1, so the button
  // appears with the title "Delivery Address".
  const [state, setState] = useState<NavigationState>();

  return (
    <SheetCallbacksContext value={callbacks}>
      <ModalSheetScrollProvider>
        <View className="flex-1 overflow-hidden" style={CONTENT_BACKGROUND_STYLE}>
          <ModalSheetFloatingHeader
            onBack={() => container.canGoBack() && container.goBack()}
            onClose={callbacks.onClose}
            showBack={!!state?.index}
            testID="order-setting-header"
            title={TITLES[state?.routes[state.index]?.name ?? ""]}
          />
          <InnerNavigationContainer onStateChange={setState} ref={container}>
            <Stack.Navigator screenOptions={{ headerShown: false }} UNSTABLE_router={stackRules}>
              <Stack.Screen component={OrderSettings} name="OrderSettings" />
              <Stack.Screen getComponent={() => RestaurantFinder} name="RestaurantFinder" />
              <Stack.Screen getComponent={() => DeliveryAddressSearch} name="DeliveryAddressSearch" />
              <Stack.Screen getComponent={() => DeliveryStreetNumber} name="DeliveryStreetNumber" />
              <Stack.Screen getComponent={() => DeliveryDetails} name="DeliveryDetails" />
            </Stack.Navigator>
          </InnerNavigationContainer>
        </View>
      </ModalSheetScrollProvider>
    </SheetCallbacksContext>
  );
}
