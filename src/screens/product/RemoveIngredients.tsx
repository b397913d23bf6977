import { PlaceholderScreen } from "../PlaceholderScreen";

export function RemoveIngredients() {
  return <PlaceholderScreen />;
}
