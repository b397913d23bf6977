import { showQuestion } from "@/platform/showQuestion";

type AlertButton = { text: string; style?: "cancel" | "destructive"; onPress?: () => void };

/**
 * The device's own dialog, above every sheet, with the main button last. Each button closes it, and going away without
 * one counts as cancelling.
 */
export function showSystemAlert(
  title: string,
  message: string,
  buttons: AlertButton[] = [{ text: "OK" }],
): void {
  const press = (button?: AlertButton) => () => {
    close();
    button?.onPress?.();
  };
  const close = showQuestion({
    title,
    text: message,
    buttons: Object.fromEntries(buttons.map((button) => [button.text, press(button)]).reverse()),
    styles: Object.fromEntries(buttons.map(({ text, style }) => [text, style])),
    onLeave: press(buttons.find(({ style }) => style === "cancel")),
  });
}
