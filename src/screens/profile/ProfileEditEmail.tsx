import { PlaceholderScreen } from "../PlaceholderScreen";

export function ProfileEditEmail() {
  return <PlaceholderScreen />;
}
