import { PlaceholderScreen } from "../PlaceholderScreen";

export function CartSheet() {
  return <PlaceholderScreen leadsTo={["OrderSettingsSheet", "UpsellSheet"]} />;
}
