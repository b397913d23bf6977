import { navigationService } from "@/navigation/navigationService";
import { useRootStore } from "@/stores/RootStoreContext";
import type { Restaurant } from "@/stores/restaurants/Restaurant";

/** Opens a restaurant's page, which takes it from the store and not from its route. */
export function useShowRestaurant(): (restaurant: Restaurant) => void {
  const { RestaurantDetailsState } = useRootStore();
  return (restaurant) => {
    RestaurantDetailsState.updateRestaurant(restaurant);
    navigationService.navigate("RestaurantDetails");
  };
}
