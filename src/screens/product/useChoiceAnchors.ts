/*
 * Keeps a map from choice names to mounted views, filled through refOf, and scrolls the
 * surrounding sheet to one of them.
 */
import { useState } from "react";
import type { View } from "react-native";
import { useModalSheetScrollContext } from "@/components/ui";

const ROOM_ABOVE = 20;

export type ChoiceAnchors = ReturnType<typeof useChoiceAnchors>;

/** Knows where the choices stand in the sheet, by their names. */
export function useChoiceAnchors() {
  const scroll = useModalSheetScrollContext();
  // Made once and changed in place, so registering a view causes no new render.
  const [views] = useState(() => new Map<string, View | null>());

  return {
    refOf: (choiceName: string) => (view: View | null) => {
      views.set(choiceName, view);
    },
    scrollToFirstOf([choiceName = ""]: readonly string[]): void {
      const content = scroll?.scrollViewRef.current?.getInnerViewRef();
      if (!scroll || !content) return;
      // A choice at 300 is scrolled to 280. A name without a mounted view does nothing.
      views.get(choiceName)?.measureLayout(content, (_x, y) => scroll.scrollToOffset(y - ROOM_ABOVE));
    },
  };
}
