import { Alert } from "react-native";
import type { Question } from "./Question";

/** Returns what closes the dialog; one of this kind only the user can close. */
export function showQuestion({ title, text, buttons, styles, onLeave }: Question): () => void {
  Alert.alert(
    title,
    text,
    // Android gives the main place to the last.
    Object.entries(buttons)
      .map(([label, press]) => ({ text: label, style: styles?.[label], onPress: press }))
      .reverse(),
    { cancelable: true, onDismiss: onLeave },
  );
  return () => {};
}
