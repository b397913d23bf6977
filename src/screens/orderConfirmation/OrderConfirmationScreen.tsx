import { PlaceholderScreen } from "../PlaceholderScreen";

export function OrderConfirmationScreen() {
  return <PlaceholderScreen />;
}
