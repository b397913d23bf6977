import { PlaceholderScreen } from "../PlaceholderScreen";

export function OrderHelpSelectOrderItemIssue() {
  return <PlaceholderScreen leadsTo={["OrderHelpAddNote"]} />;
}
