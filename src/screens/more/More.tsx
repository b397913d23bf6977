import { PlaceholderScreen } from "../PlaceholderScreen";

export function More() {
  return (
    <PlaceholderScreen
      leadsTo={[
        "Profile",
        "PastOrdersTab",
        "PaymentMethods",
        "CommunicationPreferences",
        "AddReceipt",
        "RestaurantFinder",
        "Login",
        "Cart",
      ]}
    />
  );
}
