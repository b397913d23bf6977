/*
 * Puts the app's root stack and its sheets into one SheetStack. App is declared first and so
 * becomes the base that fills the screen, while each entry of SHEETS becomes a route that slides
 * over it. Sheets imported here are at hand at once; the others get their component through rare,
 * and the Suspense around each screen draws nothing until it can render.
 */
import { type ComponentType, Suspense } from "react";
import type { SheetRouteName } from "@/constants";
import { type SheetProps, SheetStack } from "@/navigation/SheetStack";
import { appStackRules } from "@/navigation/stackRules";
import { CartSheet } from "@/screens/cart/CartSheet";
import { UpsellSheet } from "@/screens/cart/UpsellSheet";
import { OrderSettingsSheet } from "@/screens/orderSettings/OrderSettingsSheet";
import { ProductDetailSheet } from "@/screens/product/ProductDetailSheet";
import { RootStackNavigator } from "./RootStackNavigator";
import { rare } from "./rare";

/** A screen reader reads out the title. */
const SHEETS: {
  /**
   * The mapped type demands an entry for every sheet name, with a component that takes the props
   * of that very sheet. A name added to SheetRouteName doesn't compile until it is listed here.
   */
  [Name in SheetRouteName]: { title: string; getScreen: () => ComponentType<SheetProps<Name>> };
} = {
  CartSheet: { title: "Your order", getScreen: () => CartSheet },
  UpsellSheet: { title: "Suggestions", getScreen: () => UpsellSheet },
  ProductDetailSheet: { title: "Product", getScreen: () => ProductDetailSheet },
  DietaryPreferencesSheet: { title: "Dietary preferences", getScreen: rare("DietaryPreferencesSheet") },
  OrderSettingsSheet: { title: "Order settings", getScreen: () => OrderSettingsSheet },
  GroupOrderSheet: { title: "Group order", getScreen: rare("GroupOrderSheet") },
  RecommendationEngineSheet: { title: "Meal quiz", getScreen: rare("RecommendationEngineSheet") },
  DeleteAccountSheet: { title: "Delete account", getScreen: rare("DeleteAccountSheet") },
};

/** The whole app, and the sheets that open over whatever it shows. */
export function BottomSheetNavigator() {
  // Object.entries widens the names to string and mixes the component types, hence the two casts.
  // The checks on SHEETS have already paired each name with its screen.
  return (
    <SheetStack.Navigator
      screenLayout={({ children }) => <Suspense>{children}</Suspense>}
      UNSTABLE_router={appStackRules}
    >
      <SheetStack.Screen name="App" component={RootStackNavigator} />
      {Object.entries(SHEETS).map(([name, { title, getScreen }]) => (
        <SheetStack.Screen
          key={name}
          name={name as SheetRouteName}
          options={{ title }}
          getComponent={getScreen as () => ComponentType}
        />
      ))}
    </SheetStack.Navigator>
  );
}
