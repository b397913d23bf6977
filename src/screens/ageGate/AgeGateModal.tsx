import { PlaceholderScreen } from "../PlaceholderScreen";

export function AgeGateModal() {
  return <PlaceholderScreen />;
}
