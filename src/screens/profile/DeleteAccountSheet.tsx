import { PlaceholderScreen } from "../PlaceholderScreen";

export function DeleteAccountSheet() {
  return <PlaceholderScreen />;
}
