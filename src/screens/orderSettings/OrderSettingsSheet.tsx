import { PlaceholderScreen } from "../PlaceholderScreen";

export function OrderSettingsSheet() {
  return <PlaceholderScreen />;
}
