import { PlaceholderScreen } from "../PlaceholderScreen";

export function GroupOrderTypeModal() {
  return <PlaceholderScreen leadsTo={["GroupOrderShare"]} />;
}
