import { PlaceholderScreen } from "../PlaceholderScreen";

export function CommunicationPreferences() {
  return <PlaceholderScreen />;
}
