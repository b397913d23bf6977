import { PlaceholderScreen } from "../PlaceholderScreen";

export function OrderHelpConfirmation() {
  return <PlaceholderScreen leadsTo={["PastOrders"]} />;
}
