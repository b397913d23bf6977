import { PlaceholderScreen } from "../PlaceholderScreen";

export function OrderCompleted() {
  return <PlaceholderScreen />;
}
