import { AccessibilityInfo } from "react-native";
import type { ScreenReader } from "./contract";

export const screenReader: ScreenReader = {
  announce: (text) => AccessibilityInfo.announceForAccessibility(text),
};
