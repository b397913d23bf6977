import { type ReactNode, startTransition, useEffect, useState } from "react";
import { Platform, useWindowDimensions, View } from "react-native";
import { useAnimatedReaction } from "react-native-reanimated";
import { scheduleOnRN } from "react-native-worklets";
import { useEffectEvent } from "@/hooks/useEffectEvent";
import { useTimeout } from "@/hooks/useTimeout";
import { useHasScreenReader } from "@/services/useHasScreenReader";
import { useModalSheetScrollContext } from "./ModalSheetScrollContext";

/** Until then the guest looks at the top of the sheet that has just opened. Later, the rest is ready for the fastest fling. */
const FIRST_LOOK_MS = 2000;

type BelowTheFoldProps = {
  children: ReactNode;
  /** Something in it has to be found now. */
  isWanted?: boolean;
};

/**
 * The lower part of a sheet's page, drawn after the guest's first look or when they begin to scroll: the sheet's opening
 * needn't wait for it, nor a press that closes it again. It stands right in the scroll view, and where its top can be seen
 * it is drawn from the start.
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
  const [isDue, setIsDue] = useState(false);
  const reach = useEffectEvent(onReached);

  useTimeout(() => setIsDue(true), FIRST_LOOK_MS);
  useAnimatedReaction(
    () => (scrollY?.get() ?? 0) > 0,
    (isScrolled) => {
      if (isScrolled) scheduleOnRN(setIsDue, true);
    },
  );

  const isReached = isDue || hasScreenReader;
  useEffect(() => {
    if (isReached) startTransition(reach);
  }, [isReached, reach]);

  return (
    <View
      onLayout={({ nativeEvent }) => {
        if (nativeEvent.layout.y < windowHeight) setIsDue(true);
      }}
      testID="fold"
    />
  );
}
