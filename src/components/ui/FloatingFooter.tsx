import type { ReactNode } from "react";
import { View } from "react-native";
import { KeyboardStickyView } from "react-native-keyboard-controller";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { tv } from "tailwind-variants/lite";
import { FOOTER_PADDING, getFooterBottomPadding } from "./footerSpacing";

const AT_THE_FOOT = { position: "absolute", left: 0, right: 0, bottom: 0 } as const;

const footer = tv({ base: "container border-t border-warm-white-4 pt-4" });

type FloatingFooterProps = {
  children: ReactNode;
  /** With the page's colour, which hides what scrolls below. */
  className?: string;
  testID?: string;
};

/** Lies over the foot of a scrolling form, and rises with the keyboard. */
export function FloatingFooter({ children, className = "bg-warm-white-2", testID }: FloatingFooterProps) {
  const paddingBottom = getFooterBottomPadding(useSafeAreaInsets().bottom);
  return (
    // The keyboard covers the device's own buttons, so the room for them goes.
    <KeyboardStickyView offset={{ opened: paddingBottom - FOOTER_PADDING }} style={AT_THE_FOOT}>
      <View className={footer({ className })} style={{ paddingBottom }} testID={testID}>
        {children}
      </View>
    </KeyboardStickyView>
  );
}
