import { type ReactNode, useEffect } from "react";
import { useWindowDimensions, View } from "react-native";
import { useReanimatedKeyboardAnimation } from "react-native-keyboard-controller";
import Animated, {
  useAnimatedReaction,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from "react-native-reanimated";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { tv } from "tailwind-variants/lite";
import { useMeasuredHeight } from "@/hooks/useMeasuredHeight";
import { useTimeout } from "@/hooks/useTimeout";
import { FOOTER_PADDING, getFooterBottomPadding } from "../footerSpacing";
import { useIsScreenFocused } from "../useIsScreenFocused";
import { MODAL_CONTENT_BACKGROUND_COLOR } from "./constants";
import { useModalSheetScrollContext } from "./ModalSheetScrollContext";

const ANIMATION_DURATION = 200;
/** This close to the end of the content counts as the end. */
const END_TOLERANCE = 10;
/** The footer may hold the screen's only action: it doesn't wait for ever for a scroll view to report. */
const MEASURING_TIMEOUT_MS = 1000;

const footer = tv({
  base: "absolute inset-x-0",
  // In the page's own colour it needs an edge, or the page would seem to end above it.
  variants: { hasEdge: { true: "border-t border-warm-white-4" } },
});

const content = tv({ base: "container py-4" });

type RevealThreshold = "always" | number | `${number}%`;

type ModalSheetStickyFooterProps = {
  children: ReactNode;
  /** How far the guest scrolls before it shows: a length, or a share of the window's height. */
  revealThreshold?: RevealThreshold;
  backgroundColor?: string;
  className?: string;
  testID?: string;
};

/** The actions of a sheet's screen. Once shown it stays, and rides on top of the keyboard. */
export function ModalSheetStickyFooter({
  children,
  revealThreshold = "50%",
  backgroundColor = MODAL_CONTENT_BACKGROUND_COLOR,
  className,
  testID,
}: ModalSheetStickyFooterProps) {
  const hasBeenRevealed = useReveal(revealThreshold);
  const keyboardShift = useReanimatedKeyboardAnimation().height;
  const deviceSpace = getFooterBottomPadding(useSafeAreaInsets().bottom) - FOOTER_PADDING;
  const measure = useHeightReport();

  const position = useAnimatedStyle(() => {
    const keyboardHeight = Math.abs(keyboardShift.get());
    return {
      bottom: keyboardHeight,
      paddingBottom: Math.max(0, deviceSpace - keyboardHeight),
    };
  });
  const visibility = useAnimatedStyle(() => ({
    opacity: withTiming(hasBeenRevealed.get() ? 1 : 0, { duration: ANIMATION_DURATION }),
    pointerEvents: hasBeenRevealed.get() ? "auto" : "none",
  }));

  return (
    <Animated.View
      className={footer({ hasEdge: backgroundColor === MODAL_CONTENT_BACKGROUND_COLOR })}
      style={[{ backgroundColor }, position, visibility]}
      testID={testID}
    >
      <View className={content({ className })} onLayout={measure}>
        {children}
      </View>
    </Animated.View>
  );
}

/** Gives what measures the footer for the scroll view above it. The screens of an inner stack share their sheet's context. */
function useHeightReport() {
  const footerHeight = useModalSheetScrollContext()?.footerHeight;
  const isInFront = useIsScreenFocused();
  const [height, measure] = useMeasuredHeight();
  useEffect(() => {
    if (isInFront && height > 0) footerHeight?.set(height);
  }, [footerHeight, isInFront, height]);
  return measure;
}

function useReveal(revealThreshold: RevealThreshold) {
  const { scrollY, contentHeight, layoutHeight } = useModalSheetScrollContext() ?? {};
  const threshold = parseThreshold(revealThreshold, useWindowDimensions().height);
  const hasBeenRevealed = useSharedValue(threshold === null || !scrollY);
  const isOverdue = useSharedValue(false);
  useTimeout(() => isOverdue.set(true), MEASURING_TIMEOUT_MS);

  useAnimatedReaction(
    () => {
      if (threshold === null || !scrollY || !contentHeight || !layoutHeight) return true;
      if (contentHeight.get() === 0 || layoutHeight.get() === 0) return isOverdue.get();
      const end = contentHeight.get() - layoutHeight.get() - END_TOLERANCE;
      return end <= 0 || scrollY.get() >= threshold || scrollY.get() >= end;
    },
    (isDue) => {
      if (isDue) hasBeenRevealed.set(true);
    },
  );

  return hasBeenRevealed;
}

/** Null where there is nothing to wait for. */
function parseThreshold(threshold: RevealThreshold, screenHeight: number): number | null {
  if (threshold === "always") return null;
  return typeof threshold === "number" ? threshold : (screenHeight * Number.parseFloat(threshold)) / 100;
}
