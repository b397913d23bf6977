import { PlaceholderScreen } from "../PlaceholderScreen";

export function AccountUpdateDetails() {
  return <PlaceholderScreen leadsTo={["PushNotificationModal"]} />;
}
