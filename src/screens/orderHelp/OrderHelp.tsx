import { PlaceholderScreen } from "../PlaceholderScreen";

export function OrderHelp() {
  return <PlaceholderScreen leadsTo={["OrderHelpSelectOrder"]} />;
}
