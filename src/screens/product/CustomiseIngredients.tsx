import { PlaceholderScreen } from "../PlaceholderScreen";

export function CustomiseIngredients() {
  return <PlaceholderScreen />;
}
