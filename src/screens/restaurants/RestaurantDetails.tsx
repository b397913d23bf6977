import { PlaceholderScreen } from "../PlaceholderScreen";

export function RestaurantDetails() {
  return <PlaceholderScreen leadsTo={["ClosestRestaurants"]} />;
}
