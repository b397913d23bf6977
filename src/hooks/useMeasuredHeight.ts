import { useCallback, useState } from "react";
import type { LayoutChangeEvent } from "react-native";

/** A view's height, and the `onLayout` that measures it. Safe where the height feeds the layout around the view. */
export function useMeasuredHeight(unmeasured = 0): [number, (event: LayoutChangeEvent) => void] {
  const [height, setHeight] = useState(unmeasured);
  const onLayout = useCallback(({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    // In a browser, all that a covered screen holds measures nothing.
    if (layout.height === 0) return;
    // Android rounds to pixels by where a view lies: taken for a change, that can move it to and fro for ever.
    setHeight((known) => (Math.abs(known - layout.height) < 1 ? known : layout.height));
  }, []);
  return [height, onLayout];
}
