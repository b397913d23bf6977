import { PlaceholderScreen } from "../PlaceholderScreen";

export function ProfileEditLastName() {
  return <PlaceholderScreen />;
}
