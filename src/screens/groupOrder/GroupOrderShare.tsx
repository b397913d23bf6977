import { PlaceholderScreen } from "../PlaceholderScreen";

export function GroupOrderShare() {
  return <PlaceholderScreen />;
}
