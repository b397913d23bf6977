import { PlaceholderScreen } from "../PlaceholderScreen";

export function ConfirmReceipt() {
  return <PlaceholderScreen />;
}
