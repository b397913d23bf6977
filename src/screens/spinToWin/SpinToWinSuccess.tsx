import { PlaceholderScreen } from "../PlaceholderScreen";

export function SpinToWinSuccess() {
  return <PlaceholderScreen />;
}
