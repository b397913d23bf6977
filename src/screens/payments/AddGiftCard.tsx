import { PlaceholderScreen } from "../PlaceholderScreen";

export function AddGiftCard() {
  return <PlaceholderScreen />;
}
