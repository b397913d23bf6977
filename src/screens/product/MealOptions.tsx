import { PlaceholderScreen } from "../PlaceholderScreen";

export function MealOptions() {
  return <PlaceholderScreen />;
}
