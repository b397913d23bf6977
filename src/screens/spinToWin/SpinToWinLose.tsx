import { PlaceholderScreen } from "../PlaceholderScreen";

export function SpinToWinLose() {
  return <PlaceholderScreen />;
}
