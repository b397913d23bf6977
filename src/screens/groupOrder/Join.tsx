import { PlaceholderScreen } from "../PlaceholderScreen";

export function Join() {
  return <PlaceholderScreen leadsTo={["GroupOrderJoinModal"]} />;
}
