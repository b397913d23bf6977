import { PlaceholderScreen } from "../PlaceholderScreen";

export function GroupOrderJoinModal() {
  return <PlaceholderScreen />;
}
