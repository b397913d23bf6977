/*
 * Connects the restaurant held in the store with the page that draws it, and turns "Order now"
 * into a change of ordering context followed by the menu. The content gets plain callbacks and
 * knows nothing of the ordering stores. The restaurant has to be in the store before this screen
 * opens, or it goes straight back.
 */
import { observer } from "mobx-react-lite";
import { ModalSheetScrollProvider } from "@/components/ui";
import { CONTEXT_TYPES, ORDER_TYPES } from "@/constants";
import { GoBack } from "@/navigation/GoBack";
import type { ScreenProps } from "@/navigation/routes";
import { useRootStore } from "@/stores/RootStoreContext";
import type { Restaurant } from "@/stores/restaurants/Restaurant";
import { RestaurantDetailsContent } from "./RestaurantDetailsContent";

/** The page of the restaurant in `RestaurantDetailsState`. */
export const RestaurantDetails = observer(function RestaurantDetails({
  navigation,
}: ScreenProps<"RestaurantDetails">) {
  const { AlertsStore, OrderingContextStore, RestaurantDetailsState } = useRootStore();
  const { restaurant } = RestaurantDetailsState;
  if (!restaurant) return <GoBack />;

  const handleOrderNow = () => {
    // The context changes before the menu opens, so the menu finds this restaurant already chosen.
    const result = OrderingContextStore.switchContext(CONTEXT_TYPES.PRESET, {
      restaurantId: restaurant.id,
      orderType: getFirstOrderType(restaurant),
      showAllOrderTypes: true,
    });
    // A refused switch is told as an alert, and the menu opens in either case.
    if (!result.isOk) AlertsStore.add(result.toAlert());
    navigation.navigate("Main", { screen: "MenuTab" });
  };

  return (
    <ModalSheetScrollProvider>
      <RestaurantDetailsContent
        onBack={navigation.goBack}
        onOrderNow={handleOrderNow}
        restaurant={restaurant}
      />
    </ModalSheetScrollProvider>
  );
});

/**
 * Pick up wins when both are enabled. With neither, the order type is left `undefined`, even if
 * the restaurant delivers.
 */
function getFirstOrderType({ pickUpEnabled, tableOrderingEnabled }: Restaurant) {
  if (pickUpEnabled) return ORDER_TYPES.PICK_UP;
  return tableOrderingEnabled ? ORDER_TYPES.DINE_IN : undefined;
}
