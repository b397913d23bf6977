import { PlaceholderScreen } from "../PlaceholderScreen";

export function GroupOrderSheet() {
  return <PlaceholderScreen leadsTo={["RecommendationEngineSheet"]} />;
}
