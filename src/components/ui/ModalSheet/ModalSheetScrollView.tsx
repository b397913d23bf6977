import { BottomSheetScrollView } from "@gorhom/bottom-sheet";
import { type EffectCallback, type ReactNode, useEffect } from "react";
import { ScrollView, type ScrollViewProps, View } from "react-native";
import { tv } from "tailwind-variants/lite";
import { useIsScreenFocused } from "../useIsScreenFocused";
import { MODAL_CONTENT_BACKGROUND_COLOR } from "./constants";
import { useModalSheetScrollContext } from "./ModalSheetScrollContext";
import { useIsInSheet } from "./useIsInSheet";
import { useKeyboardAwareScroll } from "./useKeyboardAwareScroll";
import { useScrollReports } from "./useScrollReports";

const OVERSCROLL_HEIGHT = 1000;
const AT_LEAST_FULL_HEIGHT = { flexGrow: 1 };

// A browser would let the guest scroll into the colour that hangs over the end.
const content = tv({ base: "grow web:overflow-clip" });

type ModalSheetScrollViewProps = Pick<
  ScrollViewProps,
  "onScroll" | "scrollEventThrottle" | "tabIndex" | "testID"
> & {
  children: ReactNode;
  paddingBottom?: number;
  /** Null lets what lies behind show through. */
  backgroundColor?: string | null;
  /** Fills the space below the end of the content. */
  bottomOverscrollColor?: string;
  contentContainerClassName?: string;
  /** Keeps the focused field above the keyboard and the footer on it. */
  keyboardAware?: boolean;
};

/** The body of a sheet's screen. At its top, a pull downwards moves the sheet. */
export function ModalSheetScrollView({
  children,
  paddingBottom,
  backgroundColor = MODAL_CONTENT_BACKGROUND_COLOR,
  bottomOverscrollColor,
  contentContainerClassName,
  keyboardAware = false,
  scrollEventThrottle = 16,
  ...props
}: ModalSheetScrollViewProps) {
  // The screens of an inner stack share sheet and context, which both listen only to the one in front.
  const context = useModalSheetScrollContext();
  const scroll = useIsScreenFocused() ? context : null;
  const reports = useScrollReports(scroll);
  useKeyboardAwareScroll(scroll, keyboardAware);
  const Scroller = useIsInSheet() ? BottomSheetScrollView : ScrollView;

  return (
    <Scroller
      contentContainerStyle={AT_LEAST_FULL_HEIGHT}
      focusHook={useEffectWhileFocused}
      keyboardShouldPersistTaps="handled"
      // The library hands it on, though its types leave it out.
      {...{ scrollEventThrottle }}
      {...reports}
      {...props}
    >
      <View
        className={content({ className: contentContainerClassName })}
        style={[!!paddingBottom && { paddingBottom }, !!backgroundColor && { backgroundColor }]}
      >
        {children}
        {!!bottomOverscrollColor && (
          <View
            pointerEvents="none"
            style={{
              height: OVERSCROLL_HEIGHT,
              marginBottom: -OVERSCROLL_HEIGHT,
              backgroundColor: bottomOverscrollColor,
            }}
          />
        )}
      </View>
    </Scroller>
  );
}

function useEffectWhileFocused(effect: EffectCallback): void {
  const isFocused = useIsScreenFocused();
  useEffect(() => (isFocused ? effect() : undefined), [effect, isFocused]);
}
