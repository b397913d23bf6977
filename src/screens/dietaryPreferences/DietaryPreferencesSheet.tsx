import { PlaceholderScreen } from "../PlaceholderScreen";

export function DietaryPreferencesSheet() {
  return <PlaceholderScreen />;
}
