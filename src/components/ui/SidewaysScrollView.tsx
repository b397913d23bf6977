import { type Ref, useImperativeHandle, useRef } from "react";
import type { ScrollViewProps } from "react-native";
import { ScrollView } from "react-native-gesture-handler";

export type SidewaysScroller = { scrollTo(place: { x: number; animated: boolean }): void };
export type SidewaysScrollViewProps = ScrollViewProps & { ref?: Ref<SidewaysScroller> };

/** Takes a sideways drag, and leaves any other to the list or the sheet around it. */
export function SidewaysScrollView({ ref, ...props }: SidewaysScrollViewProps) {
  const view = useRef<ScrollView>(null);
  useImperativeHandle(ref, () => ({ scrollTo: (place) => view.current?.scrollTo(place) }), []);
  return <ScrollView horizontal {...props} ref={view} />;
}
