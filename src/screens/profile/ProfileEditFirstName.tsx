import { PlaceholderScreen } from "../PlaceholderScreen";

export function ProfileEditFirstName() {
  return <PlaceholderScreen />;
}
