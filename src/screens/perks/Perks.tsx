import { PlaceholderScreen } from "../PlaceholderScreen";

export function Perks() {
  return <PlaceholderScreen leadsTo={["Offers", "PointsStatement", "LoginFlow"]} />;
}
