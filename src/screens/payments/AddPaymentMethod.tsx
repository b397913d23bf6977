import { PlaceholderScreen } from "../PlaceholderScreen";

export function AddPaymentMethod() {
  return <PlaceholderScreen />;
}
