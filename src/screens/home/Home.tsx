import { PlaceholderScreen } from "../PlaceholderScreen";

export function Home() {
  return <PlaceholderScreen leadsTo={["Menu", "Offers", "GroupOrderSheet", "SpinToWin", "CartSheet"]} />;
}
