import { Suspense } from "react";
import { SHEET_ROUTES } from "@/constants";
import { SheetStack } from "@/navigation/SheetStack";
import { appStackRules } from "@/navigation/stackRules";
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
      UNSTABLE_router={appStackRules}
    >
      <SheetStack.Screen name="App" component={RootStackNavigator} />
      <SheetStack.Screen
        name={SHEET_ROUTES.CART}
        options={{ title: "Your order" }}
        getComponent={() => CartSheet}
      />
      <SheetStack.Screen
        name={SHEET_ROUTES.UPSELL}
        options={{ title: "Suggestions" }}
        getComponent={() => UpsellSheet}
      />
      <SheetStack.Screen
        name={SHEET_ROUTES.PRODUCT_DETAIL}
        options={{ title: "Product" }}
        getComponent={() => ProductDetailSheet}
      />
      <SheetStack.Screen
        name={SHEET_ROUTES.DIETARY_PREFERENCES}
        options={{ title: "Dietary preferences" }}
        getComponent={getDietaryPreferencesSheet}
      />
      <SheetStack.Screen
        name={SHEET_ROUTES.ORDER_SETTINGS}
        options={{ title: "Order settings" }}
        getComponent={() => OrderSettingsSheet}
      />
      <SheetStack.Screen
        name={SHEET_ROUTES.GROUP_ORDER}
        options={{ title: "Group order" }}
        getComponent={getGroupOrderSheet}
      />
      <SheetStack.Screen
        name={SHEET_ROUTES.RECOMMENDATION_ENGINE}
        options={{ title: "Meal quiz" }}
        getComponent={getRecommendationEngineSheet}
      />
      <SheetStack.Screen
        name={SHEET_ROUTES.DELETE_ACCOUNT}
        options={{ title: "Delete account" }}
        getComponent={getDeleteAccountSheet}
      />
    </SheetStack.Navigator>
  );
}
