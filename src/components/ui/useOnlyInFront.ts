import { NavigationContainerRefContext, NavigationContext } from "@react-navigation/native";
import { useCallback, useContext, useSyncExternalStore } from "react";

/**
 * Whether the condition holds and the screen around the caller is the one in front. While the condition doesn't hold, a
 * sheet that opens or closes doesn't draw the caller again. Where there is no navigator, every screen is in front.
 */
export function useOnlyInFront(condition: boolean): boolean {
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
  return useSyncExternalStore(subscribe, () => condition && (navigation?.isFocused() ?? true));
}
