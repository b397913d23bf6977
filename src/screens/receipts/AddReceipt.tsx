import { PlaceholderScreen } from "../PlaceholderScreen";

export function AddReceipt() {
  return <PlaceholderScreen leadsTo={["ConfirmReceipt", "RestaurantFinder"]} />;
}
