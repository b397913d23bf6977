import { PlaceholderScreen } from "../PlaceholderScreen";

export function ProfileEditMobile() {
  return <PlaceholderScreen />;
}
