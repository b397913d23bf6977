import { PlaceholderScreen } from "../PlaceholderScreen";

export function PointsStatement() {
  return <PlaceholderScreen />;
}
