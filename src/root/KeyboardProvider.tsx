import type { ReactNode } from "react";
import { KeyboardProvider as NativeKeyboardProvider } from "react-native-keyboard-controller";

/** Lets the screens move with the keyboard, and draw under the status and navigation bars. */
export function KeyboardProvider({ children }: { children: ReactNode }) {
  return (
    <NativeKeyboardProvider navigationBarTranslucent preserveEdgeToEdge statusBarTranslucent>
      {children}
    </NativeKeyboardProvider>
  );
}
