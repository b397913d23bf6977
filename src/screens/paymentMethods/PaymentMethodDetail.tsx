import { PlaceholderScreen } from "../PlaceholderScreen";

export function PaymentMethodDetail() {
  return <PlaceholderScreen />;
}
