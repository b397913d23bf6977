import { useLayoutEffect, useRef } from "react";
import { View } from "react-native";
import type { LayerProps } from "./Layer";

/** In a browser the keyboard keeps out of a covered layer too, and comes back to where it was. */
export function Layer({ isCovered, takesFocus = false, name, children }: LayerProps) {
  const view = useRef<View & HTMLElement>(null);
  const leftAt = useRef<HTMLElement>(undefined);

  useLayoutEffect(() => {
    const element = view.current;
    if (!element) return;
    const focused = element.contains(document.activeElement) ? document.activeElement : null;
    element.inert = isCovered;
    if (isCovered) {
      // A field that got the focus back would bring a phone's keyboard up.
      const isButton = focused instanceof HTMLElement && !focused.matches("input, textarea");
      leftAt.current = isButton ? focused : undefined;
    } else if (!focused) {
      (leftAt.current ?? (takesFocus ? element : undefined))?.focus({ preventScroll: true });
    }
  }, [isCovered, takesFocus]);

  return (
    <View
      aria-hidden={isCovered}
      aria-label={name}
      className="absolute inset-0 outline-none"
      pointerEvents="box-none"
      ref={view}
      role={name ? "dialog" : undefined}
      tabIndex={takesFocus ? -1 : undefined}
    >
      {children}
    </View>
  );
}
