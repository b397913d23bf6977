import { Suspense } from "react";
import { SHEET_ROUTES } from "@/constants";
import { SheetStack } from "@/navigation/SheetStack";
import { stackRules } from "@/navigation/stackRules";
import { CartSheet } from "@/screens/cart/CartSheet";
import { UpsellSheet } from "@/screens/cart/UpsellSheet";
import { OrderSettingsSheet } from "@/screens/orderSettings/OrderSettingsSheet";
import { ProductDetailSheet } from "@/screens/product/ProductDetailSheet";
import { RootStackNavigator } from "./RootStackNavigator";
import { rare } from "./rare";

const getDietaryPreferencesSheet = rare("DietaryPreferencesSheet");
const getGroupOrderSheet = rare("GroupOrderSheet");
const getRecommendationEngineSheet = rare("RecommendationEngineSheet");
const getDeleteAccountSheet = rare("DeleteAccountSheet");

/** The whole app, and the sheets that open over whatever it shows. */
export function BottomSheetNavigator() {
  return (
    <SheetStack.Navigator
      screenLayout={({ children }) => <Suspense>{children}</Suspense>}
      UNSTABLE_router={stackRules}
    >
      <SheetStack.Screen name="App" component={RootStackNavigator} />
      <SheetStack.Screen name={SHEET_ROUTES.CART} getComponent={() => CartSheet} />
      <SheetStack.Screen name={SHEET_ROUTES.UPSELL} getComponent={() => UpsellSheet} />
      <SheetStack.Screen name={SHEET_ROUTES.PRODUCT_DETAIL} getComponent={() => ProductDetailSheet} />
      <SheetStack.Screen name={SHEET_ROUTES.DIETARY_PREFERENCES} getComponent={getDietaryPreferencesSheet} />
      <SheetStack.Screen name={SHEET_ROUTES.ORDER_SETTINGS} getComponent={() => OrderSettingsSheet} />
      <SheetStack.Screen name={SHEET_ROUTES.GROUP_ORDER} getComponent={getGroupOrderSheet} />
      <SheetStack.Screen
        name={SHEET_ROUTES.RECOMMENDATION_ENGINE}
        getComponent={getRecommendationEngineSheet}
      />
      <SheetStack.Screen name={SHEET_ROUTES.DELETE_ACCOUNT} getComponent={getDeleteAccountSheet} />
    </SheetStack.Navigator>
  );
}
