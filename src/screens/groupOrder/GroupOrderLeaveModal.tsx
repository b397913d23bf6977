import { PlaceholderScreen } from "../PlaceholderScreen";

export function GroupOrderLeaveModal() {
  return <PlaceholderScreen />;
}
