import { PlaceholderScreen } from "../PlaceholderScreen";

export function MenuPromotionModal() {
  return <PlaceholderScreen />;
}
