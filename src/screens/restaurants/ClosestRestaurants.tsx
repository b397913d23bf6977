/*
 * Shows a ready-made list of restaurants around a point, both taken from the route's params. A tap
 * on a row goes through `useShowRestaurant`, which puts the restaurant in the store before its
 * page opens. The footer leads on to the finder for a wider choice.
 */
import {
  ActionButtonTray,
  Button,
  CollapsableHeaderView,
  CollapsedNavHeader,
  Screen,
} from "@/components/legacy";
import { GoBack } from "@/navigation/GoBack";
import type { ScreenProps } from "@/navigation/routes";
import { RestaurantsList } from "./RestaurantsList";
import { useShowRestaurant } from "./useShowRestaurant";

/** Where else to go when a restaurant is closed. */
export function ClosestRestaurants({ navigation, route }: ScreenProps<"ClosestRestaurants">) {
  const showRestaurant = useShowRestaurant();
  const { latitude, longitude, closestRestaurants } = route.params ?? {};
  // The coordinates are compared with `undefined`, so a 0 still counts as a point. An empty list
  // passes too and leaves an empty page with the footer.
  if (!closestRestaurants || latitude === undefined || longitude === undefined) return <GoBack />;

  // Hands the same point to the finder, without a handler of its own, so a pick there opens the
  // restaurant's page.
  const footer = (
    <ActionButtonTray showBoxShadow={false}>
      <Button
        borderColor="transparent"
        onPress={() => navigation.navigate("RestaurantFinder", { latitude, longitude })}
        title="View more restaurant"
      />
    </ActionButtonTray>
  );

  return (
    <Screen footer={footer}>
      <CollapsableHeaderView
        collapsedHeader={<CollapsedNavHeader title="Closest Restaurants" />}
        onBackPress={navigation.goBack}
        scrollable={false}
      >
        <RestaurantsList
          onRestaurantSelect={showRestaurant}
          restaurants={closestRestaurants}
          selectedLocation={{ latitude, longitude }}
        />
      </CollapsableHeaderView>
    </Screen>
  );
}
