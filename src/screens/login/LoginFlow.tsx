import { PlaceholderScreen } from "../PlaceholderScreen";

export function LoginFlow() {
  return <PlaceholderScreen />;
}
