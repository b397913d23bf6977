import { type ReactNode, useCallback, useEffect, useRef } from "react";
import { type LayoutChangeEvent, useWindowDimensions, View } from "react-native";
import { useReanimatedKeyboardAnimation } from "react-native-keyboard-controller";
import Animated, {
  useAnimatedReaction,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from "react-native-reanimated";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { tv } from "tailwind-variants/lite";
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

type RevealThreshold = number | `${number}%`;

type FooterProps = { children: ReactNode; backgroundColor?: string; className?: string; testID?: string };

type ModalSheetStickyFooterProps = FooterProps & {
  /** How far the guest scrolls before it shows: a length, or a share of the window's height. */
  revealThreshold?: "always" | RevealThreshold;
};

/** The actions of a sheet's screen. Once shown it stays, and rides on top of the keyboard. */
export function ModalSheetStickyFooter({ revealThreshold = "50%", ...props }: ModalSheetStickyFooterProps) {
  return revealThreshold === "always" ? (
    <Footer {...props} />
  ) : (
    <LateFooter revealThreshold={revealThreshold} {...props} />
  );
}

function LateFooter({ revealThreshold, ...props }: FooterProps & { revealThreshold: RevealThreshold }) {
  const hasBeenRevealed = useReveal(revealThreshold);
  const visibility = useAnimatedStyle(() => ({
    opacity: withTiming(hasBeenRevealed.get() ? 1 : 0, { duration: ANIMATION_DURATION }),
    pointerEvents: hasBeenRevealed.get() ? "auto" : "none",
  }));
  return <Footer {...props} visibility={visibility} />;
}

function Footer({
  children,
  backgroundColor = MODAL_CONTENT_BACKGROUND_COLOR,
  className,
  testID,
  visibility,
}: FooterProps & { visibility?: ReturnType<typeof useAnimatedStyle> }) {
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
  const height = useRef(0);

  const report = useCallback(() => {
    if (isInFront && height.current > 0) footerHeight?.set(height.current);
  }, [footerHeight, isInFront]);
  useEffect(report, [report]);

  return ({ nativeEvent }: LayoutChangeEvent) => {
    height.current = nativeEvent.layout.height;
    report();
  };
}

function useReveal(revealThreshold: RevealThreshold) {
  const { scrollY, contentHeight, layoutHeight } = useModalSheetScrollContext() ?? {};
  const threshold = parseThreshold(revealThreshold, useWindowDimensions().height);
  const hasBeenRevealed = useSharedValue(!scrollY);
  const isOverdue = useSharedValue(false);
  useTimeout(() => isOverdue.set(true), MEASURING_TIMEOUT_MS);

  useAnimatedReaction(
    () => {
      if (!scrollY || !contentHeight || !layoutHeight) return true;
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

function parseThreshold(threshold: RevealThreshold, screenHeight: number): number {
  return typeof threshold === "number" ? threshold : (screenHeight * Number.parseFloat(threshold)) / 100;
}
