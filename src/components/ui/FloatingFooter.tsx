import type { ReactNode } from "react";
import { type LayoutChangeEvent, View } from "react-native";
import { KeyboardStickyView } from "react-native-keyboard-controller";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { tv } from "tailwind-variants/lite";
import { FOOTER_PADDING, getFooterBottomPadding } from "./footerSpacing";

const AT_THE_FOOT = { position: "absolute", left: 0, right: 0, bottom: 0 } as const;

const footer = tv({ base: "border-t border-warm-white-4" });

type FloatingFooterProps = {
  children: ReactNode;
  /** The page's colour, which hides what scrolls below. */
  className?: string;
  /** Measures what of it the keyboard doesn't cover. */
  onLayout?: (event: LayoutChangeEvent) => void;
  testID?: string;
};

/** Lies over the foot of a scrolling form, and rises with the keyboard. */
export function FloatingFooter({
  children,
  className = "bg-warm-white-2",
  onLayout,
  testID,
}: FloatingFooterProps) {
  const deviceSpace = getFooterBottomPadding(useSafeAreaInsets().bottom) - FOOTER_PADDING;
  return (
    // The keyboard covers the device's own buttons, so the room for them goes.
    <KeyboardStickyView offset={{ opened: deviceSpace }} style={AT_THE_FOOT}>
      <View className={footer({ className })} style={{ paddingBottom: deviceSpace }} testID={testID}>
        <View className="container gap-3 py-4" onLayout={onLayout}>
          {children}
        </View>
      </View>
    </KeyboardStickyView>
  );
}
