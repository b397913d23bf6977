import { StatusBar } from "react-native";
import { useIsScreenFocused } from "./useIsScreenFocused";

/** For a screen that is light under the status bar, where Android's white clock and icons couldn't be seen. */
export function DarkStatusBar() {
  return useIsScreenFocused() && <StatusBar barStyle="dark-content" />;
}
