import { createContext, type ReactNode, useContext, useState } from "react";
import type { ScrollView } from "react-native";
import { type AnimatedRef, type SharedValue, useAnimatedRef, useSharedValue } from "react-native-reanimated";
import { SETTLING_MS } from "./constants";

/** With one button. */
const USUAL_FOOTER_HEIGHT = 88;

/** The scroll view in front, as header, footer and fields of its sheet see it. Writing to it redraws nothing. */
export type ModalSheetScroll = {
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
  const scrollY = useSharedValue(0);
  const contentHeight = useSharedValue(0);
  const layoutHeight = useSharedValue(0);
  const isScrollable = useSharedValue(true);
  const footerHeight = useSharedValue(USUAL_FOOTER_HEIGHT);
  const scrollViewRef = useAnimatedRef<ScrollView>();

  const [scroll] = useState<ModalSheetScroll>({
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
