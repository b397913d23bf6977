import { NavigationContext } from "@react-navigation/native";
import { type ContextType, createContext, type ReactNode, useContext, useState } from "react";
import type { ScrollView } from "react-native";
import { type AnimatedRef, type SharedValue, useAnimatedRef, useSharedValue } from "react-native-reanimated";
import { useIsScreenFocused } from "../useIsScreenFocused";
import { SETTLING_MS } from "./constants";

/** With one button. */
const USUAL_FOOTER_HEIGHT = 88;

/** The scroll view in front, as header, footer and fields of its sheet see it. Writing to it redraws nothing. */
export type ModalSheetScroll = {
  /** The screen that holds the sheet's content. */
  screen: ContextType<typeof NavigationContext>;
  scrollY: SharedValue<number>;
  contentHeight: SharedValue<number>;
  layoutHeight: SharedValue<number>;
  isScrollable: SharedValue<boolean>;
  /** What the footer covers above the keyboard, on which it rides. */
  footerHeight: SharedValue<number>;
  scrollViewRef: AnimatedRef<ScrollView>;
  /** Glides there after a moment. */
  scrollToOffset(offsetY: number): void;
};

export const ModalSheetScrollContext = createContext<ModalSheetScroll | null>(null);

export function ModalSheetScrollProvider({ children }: { children: ReactNode }) {
  const screen = useContext(NavigationContext);
  const scrollY = useSharedValue(0);
  const contentHeight = useSharedValue(0);
  const layoutHeight = useSharedValue(0);
  const isScrollable = useSharedValue(true);
  const footerHeight = useSharedValue(USUAL_FOOTER_HEIGHT);
  const scrollViewRef = useAnimatedRef<ScrollView>();

  const [scroll] = useState<ModalSheetScroll>({
    screen,
    scrollY,
    contentHeight,
    layoutHeight,
    isScrollable,
    footerHeight,
    scrollViewRef,
    scrollToOffset(offsetY) {
      const target = { x: 0, y: Math.max(0, offsetY), animated: true };
      setTimeout(() => scrollViewRef.current?.scrollTo(target), SETTLING_MS);
    },
  });

  return <ModalSheetScrollContext value={scroll}>{children}</ModalSheetScrollContext>;
}

/** Null outside a provider. */
export function useModalSheetScrollContext(): ModalSheetScroll | null {
  return useContext(ModalSheetScrollContext);
}

/**
 * Whether header and footer of the sheet follow the caller's screen. The screens of an inner stack share them; one that
 * has the sheet to itself keeps them, so that nothing of it is drawn again as it closes.
 */
export function useIsFollowedBySheet(): boolean {
  const isShared = useModalSheetScrollContext()?.screen !== useContext(NavigationContext);
  return useIsScreenFocused(isShared) || !isShared;
}
