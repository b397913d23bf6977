/*
 * Puts a step's content into the shared layout and, if a tray is given, adds a button that moves
 * with the keyboard. The tray's measured height goes to the layout, whose remaining props are
 * spread last and so win over those set here.
 */
import type { ComponentProps } from "react";
import { KeyboardStickyView } from "react-native-keyboard-controller";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { Screen } from "@/components/legacy";
import { MoreNavigationScreenLayout, StickyButtonTray } from "@/components/ui";
import { useMeasuredHeight } from "@/hooks/useMeasuredHeight";

type OrderHelpPageProps = ComponentProps<typeof MoreNavigationScreenLayout> & {
  /** The button at the foot of the page. */
  tray?: ComponentProps<typeof StickyButtonTray>;
};

/** The frame of every step. */
export function OrderHelpPage({ tray, contentContainerStyle, ...layout }: OrderHelpPageProps) {
  const { bottom } = useSafeAreaInsets();
  const [trayHeight, measureTray] = useMeasuredHeight();
  // An inset of 34 gives 26, and one of 0 gives 0 instead of -8. The same figure shifts the raised
  // tray and comes off footerHeight, so both uses have to agree.
  const coveredByKeyboard = Math.max(bottom - 8, 0);
  // Without a tray this is undefined, and the content's bottom padding takes in the inset instead.
  const footer = tray && (
    <KeyboardStickyView offset={{ opened: coveredByKeyboard }} onLayout={measureTray}>
      <StickyButtonTray variant="light" {...tray} />
    </KeyboardStickyView>
  );
  return (
    <Screen edges={["left", "right"]} footer={footer} statusBarBackgroundColour="transparent">
      <MoreNavigationScreenLayout
        contentContainerStyle={[
          { paddingTop: 24, paddingBottom: tray ? 16 : bottom + 24 },
          contentContainerStyle,
        ]}
        footerHeight={trayHeight - coveredByKeyboard}
        {...layout}
      />
    </Screen>
  );
}
