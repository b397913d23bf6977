import { type RefObject, useContext } from "react";
import type { View } from "react-native";
import { FLOATING_HEADER_HEIGHT } from "@/components/ui/ModalSheet/constants";
import { useModalSheetScrollContext } from "@/components/ui/ModalSheet/ModalSheetScrollContext";
import { FormScrollContext } from "./FormScrollView";

const ROOM_ABOVE = 20;

declare module "react-native" {
  // Phone and browser both have it; only the types lack it.
  interface ScrollView {
    getInnerViewRef(): View | null;
  }
}

/** Gives what scrolls a view to the top of the `FormScrollView` or sheet that holds it. Outside both it does nothing. */
export function useReveal(viewRef: RefObject<View | null>): () => void {
  const sheet = useModalSheetScrollContext();
  const holder =
    useContext(FormScrollContext) ??
    (sheet && { scrollViewRef: sheet.scrollViewRef, headerHeight: FLOATING_HEADER_HEIGHT });

  return () => {
    const scrollView = holder?.scrollViewRef.current;
    const content = scrollView?.getInnerViewRef();
    if (!holder || !scrollView || !content) return;
    viewRef.current?.measureLayout(content, (_x, y) =>
      scrollView.scrollTo({ y: Math.max(0, y - holder.headerHeight - ROOM_ABOVE), animated: true }),
    );
  };
}
