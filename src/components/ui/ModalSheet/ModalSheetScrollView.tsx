import { BottomSheetScrollView } from "@gorhom/bottom-sheet";
import { type EffectCallback, type ReactNode, useEffect } from "react";
import { ScrollView, type ScrollViewProps, View } from "react-native";
import { tv } from "tailwind-variants/lite";
import { useIsScreenFocused } from "../useIsScreenFocused";
import { MODAL_CONTENT_BACKGROUND_COLOR } from "./constants";
import { type ModalSheetScroll, useModalSheetScrollContext } from "./ModalSheetScrollContext";
import { useIsInSheet } from "./useIsInSheet";
import { useKeyboardAwareScroll } from "./useKeyboardAwareScroll";
import { useScrollReports } from "./useScrollReports";

const OVERSCROLL_HEIGHT = 1000;
const AT_LEAST_FULL_HEIGHT = { flexGrow: 1 };

// A browser would let the guest scroll into the colour that hangs over the end.
const content = tv({ base: "grow web:overflow-clip" });

type BodyProps = Pick<ScrollViewProps, "onScroll" | "scrollEventThrottle" | "tabIndex" | "testID"> & {
  children: ReactNode;
  paddingBottom?: number;
  /** Null lets what lies behind show through. */
  backgroundColor?: string | null;
  /** Fills the space below the end of the content. */
  bottomOverscrollColor?: string;
  contentContainerClassName?: string;
};

type ModalSheetScrollViewProps = BodyProps & {
  /** Keeps the focused field above the keyboard and the footer on it. */
  keyboardAware?: boolean;
};

/** The body of a sheet's screen. At its top, a pull downwards moves the sheet. */
export function ModalSheetScrollView({ keyboardAware = false, ...props }: ModalSheetScrollViewProps) {
  return keyboardAware ? <KeyboardAwareBody {...props} /> : <Body {...props} />;
}

function KeyboardAwareBody(props: BodyProps) {
  useKeyboardAwareScroll(useScrollInFront());
  return <Body {...props} />;
}

function Body({
  children,
  paddingBottom,
  backgroundColor = MODAL_CONTENT_BACKGROUND_COLOR,
  bottomOverscrollColor,
  contentContainerClassName,
  scrollEventThrottle = 16,
  ...props
}: BodyProps) {
  const reports = useScrollReports(useScrollInFront());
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

/** The screens of an inner stack share sheet and context, which both listen only to the one in front. */
function useScrollInFront(): ModalSheetScroll | null {
  const context = useModalSheetScrollContext();
  return useIsScreenFocused() ? context : null;
}

function useEffectWhileFocused(effect: EffectCallback): void {
  const isFocused = useIsScreenFocused();
  useEffect(() => (isFocused ? effect() : undefined), [effect, isFocused]);
}
