import { PlaceholderScreen } from "../PlaceholderScreen";

export function ClosestRestaurants() {
  return <PlaceholderScreen />;
}
