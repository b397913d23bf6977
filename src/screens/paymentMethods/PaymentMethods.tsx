import { PlaceholderScreen } from "../PlaceholderScreen";

export function PaymentMethods() {
  return <PlaceholderScreen leadsTo={["PaymentMethodDetail"]} />;
}
