/*
 * Passes announcements to React Native's accessibility module and reports whether a screen reader
 * is on.
 */
import { AccessibilityInfo } from "react-native";
import type { ScreenReader } from "./contract";

export const screenReader: ScreenReader = {
  announce: (text) => AccessibilityInfo.announceForAccessibility(text),
  watch(onChange) {
    const subscription = AccessibilityInfo.addEventListener("screenReaderChanged", onChange);
    // The event tells only of changes, so the present state is asked for once; an off state or a
    // failure calls nothing.
    AccessibilityInfo.isScreenReaderEnabled().then(
      (isOn) => isOn && onChange(isOn),
      () => {},
    );
    return () => subscription.remove();
  },
};
