import { PlaceholderScreen } from "../PlaceholderScreen";

export function OrderSummary() {
  return <PlaceholderScreen leadsTo={["WebviewModal"]} />;
}
