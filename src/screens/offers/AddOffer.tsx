import { PlaceholderScreen } from "../PlaceholderScreen";

export function AddOffer() {
  return <PlaceholderScreen leadsTo={["Offers"]} />;
}
