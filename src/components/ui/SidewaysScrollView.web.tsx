import { useEffect, useRef } from "react";
import { ScrollView, type ScrollViewProps } from "react-native";

/**
 * In a browser the gesture library's own takes a drag in any direction, and the list of a sheet that isn't all the
 * way up forbids all scrolling that it hears of.
 */
export function SidewaysScrollView(props: ScrollViewProps) {
  const view = useRef<ScrollView>(null);

  useEffect(() => {
    const element: HTMLElement | undefined = view.current?.getScrollableNode();
    const listening = new AbortController();
    const options = { passive: true, signal: listening.signal };
    let start: Touch | undefined;

    const begin = ({ touches }: TouchEvent) => {
      start = touches[0];
    };
    const hideSidewaysMove = (event: TouchEvent) => {
      const now = event.touches[0];
      if (!start || !now) return;
      if (Math.abs(now.clientX - start.clientX) > Math.abs(now.clientY - start.clientY))
        event.stopPropagation();
    };

    element?.addEventListener("touchstart", begin, options);
    element?.addEventListener("touchmove", hideSidewaysMove, options);
    return () => listening.abort();
  }, []);

  return <ScrollView horizontal {...props} ref={view} />;
}
