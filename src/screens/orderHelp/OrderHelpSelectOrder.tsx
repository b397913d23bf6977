import { PlaceholderScreen } from "../PlaceholderScreen";

export function OrderHelpSelectOrder() {
  return <PlaceholderScreen leadsTo={["OrderHelpSelectOrderItems"]} />;
}
