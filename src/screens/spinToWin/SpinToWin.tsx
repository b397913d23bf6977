import { PlaceholderScreen } from "../PlaceholderScreen";

export function SpinToWin() {
  return <PlaceholderScreen leadsTo={["SpinToWinSuccess", "SpinToWinLose"]} />;
}
