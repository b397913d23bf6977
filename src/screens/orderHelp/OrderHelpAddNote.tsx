import { PlaceholderScreen } from "../PlaceholderScreen";

export function OrderHelpAddNote() {
  return <PlaceholderScreen leadsTo={["OrderHelpSelectRefundType"]} />;
}
