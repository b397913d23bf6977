import { PlaceholderScreen } from "../PlaceholderScreen";

export function ProductDetailSheet() {
  return <PlaceholderScreen leadsTo={["CartSheet"]} />;
}
