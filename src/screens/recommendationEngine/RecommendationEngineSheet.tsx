import { PlaceholderScreen } from "../PlaceholderScreen";

export function RecommendationEngineSheet() {
  return <PlaceholderScreen leadsTo={["CartSheet"]} />;
}
