/*
 * Wraps the shared restaurant finder in a screen with a title and a back button. It can open bare,
 * around a given point, or with a handler for the pick, all through the route's params. Without a
 * handler, a pick opens the restaurant's own page.
 */
import { Screen } from "@/components/legacy/Screen";
import { RestaurantFinderContent } from "@/components/restaurants/RestaurantFinderContent";
import { MoreNavigationScreenLayout } from "@/components/ui";
import type { ScreenProps } from "@/navigation/routes";
import { useShowRestaurant } from "./useShowRestaurant";

/**
 * Kept outside the component, so the layout gets the same object at each render.
 */
const CONTENT_SPACING = { paddingHorizontal: 0, paddingTop: 8, paddingBottom: 0 };

/** Whoever opens it with `onRestaurantSelect` decides where a pick leads. */
export function RestaurantFinder({ navigation, route }: ScreenProps<"RestaurantFinder">) {
  const showRestaurant = useShowRestaurant();
  // The default steps in when the param is `undefined`: `ClosestRestaurants` sends just a point,
  // so its picks end at `RestaurantDetails`. The hook runs in both cases, as hooks must not depend
  // on a condition.
  const { latitude, longitude, onRestaurantSelect = showRestaurant } = route.params ?? {};

  return (
    <Screen edges={["left", "right"]} statusBarBackgroundColour="transparent">
      <MoreNavigationScreenLayout
        contentContainerStyle={CONTENT_SPACING}
        onBack={navigation.goBack}
        scrollable={false}
        testID="restaurant-finder-screen"
        title="Find a Ardel's"
      >
        <RestaurantFinderContent
          analyticsLabel="find_restaurant"
          // Opened again for another point while it is open, it starts anew.
          key={`${latitude} ${longitude}`}
          onRestaurantSelect={onRestaurantSelect}
          selectedLocation={latitude && longitude ? { latitude, longitude } : undefined}
          testID="restaurant-finder-content"
        />
      </MoreNavigationScreenLayout>
    </Screen>
  );
}
