import { PlaceholderScreen } from "../PlaceholderScreen";

export function PastOrders() {
  return <PlaceholderScreen leadsTo={["OrderHelp", "Cart"]} />;
}
