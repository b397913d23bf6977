import { PlaceholderScreen } from "../PlaceholderScreen";

export function OrderHelpSelectRefundType() {
  return <PlaceholderScreen leadsTo={["OrderHelpConfirmation"]} />;
}
