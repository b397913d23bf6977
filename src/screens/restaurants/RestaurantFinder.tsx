import { PlaceholderScreen } from "../PlaceholderScreen";

export function RestaurantFinder() {
  return <PlaceholderScreen leadsTo={["RestaurantDetails"]} />;
}
