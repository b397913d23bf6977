import { PlaceholderScreen } from "../PlaceholderScreen";

export function OfferDetail() {
  return <PlaceholderScreen leadsTo={["ProductDetailSheet"]} />;
}
