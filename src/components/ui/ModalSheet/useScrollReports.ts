import { useCallback, useEffect, useRef } from "react";
import type { LayoutChangeEvent, ScrollView } from "react-native";
import { useAnimatedReaction, useAnimatedRef, useScrollOffset } from "react-native-reanimated";
import type { ModalSheetScroll } from "./ModalSheetScrollContext";

/**
 * The properties with which a scroll view writes its position and sizes into a scroll context. It keeps them for
 * itself too, and writes them anew whenever it is given the context back.
 */
export function useScrollReports(scroll: ModalSheetScroll | null) {
  const ref = useAnimatedRef<ScrollView>();
  const offset = useScrollOffset(ref);
  const heights = useRef({ content: 0, layout: 0 }).current;
  const scrollY = scroll?.scrollY;

  const reportHeights = useCallback(() => {
    const { content, layout } = heights;
    scroll?.contentHeight.set(content);
    scroll?.layoutHeight.set(layout);
    if (content > 0 && layout > 0) scroll?.isScrollable.set(content > layout);
  }, [scroll, heights]);

  useEffect(() => {
    if (!scroll) return;
    const view = ref.current;
    scroll.scrollViewRef(view);
    reportHeights();
    return () => {
      if (scroll.scrollViewRef.current === view) scroll.scrollViewRef.current = null;
    };
  }, [scroll, ref, reportHeights]);

  useAnimatedReaction(
    () => offset.get(),
    (y) => scrollY?.set(y),
  );

  return {
    ref,
    onContentSizeChange(_width: number, height: number): void {
      heights.content = height;
      reportHeights();
    },
    onLayout({ nativeEvent }: LayoutChangeEvent): void {
      heights.layout = nativeEvent.layout.height;
      reportHeights();
    },
  };
}
