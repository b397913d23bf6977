import { PlaceholderScreen } from "../PlaceholderScreen";

export function ProfileEditPostcode() {
  return <PlaceholderScreen />;
}
