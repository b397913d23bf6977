/*
 * Sets up the outermost stack: the app's own navigator is one screen of it, and each sheet is
 * another, so a sheet can open over whatever the app shows. Sheets are registered under the names
 * in `SHEET_ROUTES`, which callers must use to open them. Some are imported directly, the others
 * are obtained through `rare`.
 */
import { Suspense } from "react";
import { SHEET_ROUTES } from "@/constants";
import { CartSheet } from "@/screens/cart/CartSheet";
import { UpsellSheet } from "@/screens/cart/UpsellSheet";
import { OrderSettingsSheet } from "@/screens/orderSettings/OrderSettingsSheet";
import { ProductDetailSheet } from "@/screens/product/ProductDetailSheet";
import { RootStackNavigator } from "./RootStackNavigator";
import { rare } from "./rare";
import { returnToOpenRoute } from "./returnToOpenRoute";
import { SheetStack } from "./SheetStack";

/**
 * These are made once, outside the component: made anew in each render, they would be other
 * components to React, which would mount the sheet again and lose its state.
 */
const DietaryPreferencesSheet = rare("DietaryPreferencesSheet");
const GroupOrderSheet = rare("GroupOrderSheet");
const RecommendationEngineSheet = rare("RecommendationEngineSheet");
const DeleteAccountSheet = rare("DeleteAccountSheet");

/** The whole app, and the sheets that open over whatever it shows. */
export function BottomSheetNavigator() {
  // Each screen has its own Suspense boundary, so one that is still waiting doesn't hide the app
  // or the other sheets. Without a fallback it shows nothing until it is ready.
  return (
    <SheetStack.Navigator
      screenLayout={({ children }) => <Suspense>{children}</Suspense>}
      UNSTABLE_router={returnToOpenRoute}
    >
      <SheetStack.Screen name="App" component={RootStackNavigator} />
      <SheetStack.Screen name={SHEET_ROUTES.CART} component={CartSheet} />
      <SheetStack.Screen name={SHEET_ROUTES.UPSELL} component={UpsellSheet} />
      <SheetStack.Screen name={SHEET_ROUTES.PRODUCT_DETAIL} component={ProductDetailSheet} />
      <SheetStack.Screen name={SHEET_ROUTES.DIETARY_PREFERENCES} component={DietaryPreferencesSheet} />
      <SheetStack.Screen name={SHEET_ROUTES.ORDER_SETTINGS} component={OrderSettingsSheet} />
      <SheetStack.Screen name={SHEET_ROUTES.GROUP_ORDER} component={GroupOrderSheet} />
      <SheetStack.Screen name={SHEET_ROUTES.RECOMMENDATION_ENGINE} component={RecommendationEngineSheet} />
      <SheetStack.Screen name={SHEET_ROUTES.DELETE_ACCOUNT} component={DeleteAccountSheet} />
    </SheetStack.Navigator>
  );
}
