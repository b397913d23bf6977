import { PlaceholderScreen } from "../PlaceholderScreen";

export function OrderHelpSelectOrderItems() {
  return <PlaceholderScreen leadsTo={["OrderHelpSelectOrderItemIssue"]} />;
}
