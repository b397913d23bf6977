import { useEffect } from "react";
import { KeyboardEvents } from "react-native-keyboard-controller";
import { useEffectEvent } from "@/hooks/useEffectEvent";
import { SETTLING_MS } from "./ModalSheet/constants";

/** Calls back once a text field has got the focus, and what that changes on the page has been drawn. */
export function useSettledFocus(onSettled: () => void): void {
  const handleSettled = useEffectEvent(onSettled);
  useEffect(() => {
    let timer: ReturnType<typeof setTimeout> | undefined;
    // It comes for each field, also while the keyboard stays.
    const focuses = KeyboardEvents.addListener("keyboardDidShow", () => {
      clearTimeout(timer);
      timer = setTimeout(handleSettled, SETTLING_MS);
    });
    return () => {
      clearTimeout(timer);
      focuses.remove();
    };
  }, [handleSettled]);
}
