import { Alert, AppState } from "react-native";
import type { Question } from "./Question";

/** Returns what closes the dialog; once it shows, only the user can. */
export function showQuestion(question: Question): () => void {
  if (AppState.currentState !== "background") {
    show(question);
    return () => {};
  }
  // Android drops a dialog that comes while another app is in front, and nobody would ever answer it.
  const waiting = AppState.addEventListener("change", (state) => {
    if (state !== "active") return;
    waiting.remove();
    show(question);
  });
  return () => waiting.remove();
}

function show({ title, text, buttons, styles, onLeave }: Question): void {
  Alert.alert(
    title,
    text,
    // Android gives the main place to the last.
    Object.entries(buttons)
      .map(([label, press]) => ({ text: label, style: styles?.[label], onPress: press }))
      .reverse(),
    { cancelable: true, onDismiss: onLeave },
  );
}
