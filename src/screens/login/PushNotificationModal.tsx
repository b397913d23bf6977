import { PlaceholderScreen } from "../PlaceholderScreen";

export function PushNotificationModal() {
  return <PlaceholderScreen />;
}
