import { PlaceholderScreen } from "../PlaceholderScreen";

export function UpsellSheet() {
  return <PlaceholderScreen />;
}
