import { type ReactNode, startTransition, useEffect, useState } from "react";
import { Platform, useWindowDimensions, View } from "react-native";
import { useAnimatedReaction } from "react-native-reanimated";
import { scheduleOnRN } from "react-native-worklets";
import { useEffectEvent } from "@/hooks/useEffectEvent";
import { useHasScreenReader } from "@/services/useHasScreenReader";
import { useModalSheetScrollContext } from "./ModalSheetScrollContext";

type BelowTheFoldProps = {
  children: ReactNode;
  /** Something in it has to be found now. */
  isWanted?: boolean;
};

/**
 * The lower part of a sheet's page, drawn once the guest begins to scroll: most orders never get there. It stands right
 * in the scroll view, and where its top can be seen it is drawn from the start.
 */
export function BelowTheFold({ children, isWanted = false }: BelowTheFoldProps) {
  // A browser's screen reader and its search know only what is drawn.
  const [isDrawn, setIsDrawn] = useState(Platform.OS === "web");
  if (isWanted && !isDrawn) setIsDrawn(true);
  return isDrawn ? children : <Fold onReached={() => setIsDrawn(true)} />;
}

function Fold({ onReached }: { onReached: () => void }) {
  const scrollY = useModalSheetScrollContext()?.scrollY;
  const windowHeight = useWindowDimensions().height;
  const hasScreenReader = useHasScreenReader();
  const [top, setTop] = useState(Number.POSITIVE_INFINITY);
  const [hasScrolled, setHasScrolled] = useState(false);
  const reach = useEffectEvent(onReached);

  useAnimatedReaction(
    () => (scrollY?.get() ?? 0) > 0,
    (isScrolled) => {
      if (isScrolled) scheduleOnRN(setHasScrolled, true);
    },
  );

  const isReached = hasScrolled || hasScreenReader || top < windowHeight;
  useEffect(() => {
    if (isReached) startTransition(reach);
  }, [isReached, reach]);

  return <View onLayout={({ nativeEvent }) => setTop(nativeEvent.layout.y)} testID="fold" />;
}
