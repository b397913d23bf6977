import { type ReactNode, startTransition, useState } from "react";
import { Platform, useWindowDimensions, View } from "react-native";
import { useTimeout } from "@/hooks/useTimeout";

/** By then a sheet has slid in, and nobody has scrolled far. */
const STANDSTILL_MS = 500;

type BelowTheFoldProps = {
  children: ReactNode;
  /** Something in it has to be found now. */
  isWanted?: boolean;
};

/**
 * The lower part of a sheet's page, drawn once the sheet stands still: its opening needn't wait for it. Nor does a press,
 * which interrupts the drawing. It stands right in the scroll view, and where its top can be seen it is drawn from the start.
 */
export function BelowTheFold({ children, isWanted = false }: BelowTheFoldProps) {
  // A browser's screen reader and its search know only what is drawn.
  const [isDrawn, setIsDrawn] = useState(Platform.OS === "web");
  if (isWanted && !isDrawn) setIsDrawn(true);
  return isDrawn ? children : <Fold onReached={() => setIsDrawn(true)} />;
}

function Fold({ onReached }: { onReached: () => void }) {
  const windowHeight = useWindowDimensions().height;
  const reach = () => startTransition(onReached);
  useTimeout(reach, STANDSTILL_MS);

  return (
    <View
      onLayout={({ nativeEvent }) => {
        if (nativeEvent.layout.y < windowHeight) reach();
      }}
      testID="fold"
    />
  );
}
