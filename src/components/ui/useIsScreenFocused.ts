import { NavigationContainerRefContext, NavigationContext } from "@react-navigation/native";
import { useCallback, useContext, useSyncExternalStore } from "react";

/**
 * Whether the screen around the caller is the one in front. Where there is no navigator, it is. While it doesn't matter,
 * it is false: each sheet that opens would draw the caller again.
 */
export function useIsScreenFocused(matters = true): boolean {
  const navigation = useContext(NavigationContext);
  const container = useContext(NavigationContainerRefContext);
  const subscribe = useCallback(
    (onChange: () => void) => {
      const stops = [
        navigation?.addListener("focus", onChange),
        navigation?.addListener("blur", onChange),
        // No "blur" comes when the next tab opens a sheet as it appears.
        container?.addListener("state", onChange),
      ];
      return () => {
        for (const stop of stops) stop?.();
      };
    },
    [container, navigation],
  );
  return useSyncExternalStore(subscribe, () => matters && (navigation?.isFocused() ?? true));
}
