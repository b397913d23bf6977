import type { ReactNode } from "react";
import { View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { tv } from "tailwind-variants/lite";
import { getFooterBottomPadding } from "./footerSpacing";

const footer = tv({ base: "container absolute inset-x-0 bottom-0 pt-4" });

type FloatingFooterProps = { children: ReactNode; className?: string; testID?: string };

/** Lies over the foot of a scrolling form. */
export function FloatingFooter({ children, className, testID }: FloatingFooterProps) {
  const paddingBottom = getFooterBottomPadding(useSafeAreaInsets().bottom);
  return (
    <View className={footer({ className })} style={{ paddingBottom }} testID={testID}>
      {children}
    </View>
  );
}
