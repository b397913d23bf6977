import {
  type NavigationAction,
  NavigationContainer,
  type NavigationState,
  useNavigationContainerRef,
} from "@react-navigation/native";
import type { ComponentProps, Ref } from "react";
import { BrowserBack } from "@/navigation/BrowserBack";
import { type NavigationHandle, navigationService } from "@/navigation/navigationService";
import { returnToCheckout } from "@/navigation/returnToCheckout";
import { useWaitingMoves } from "@/navigation/waitingMoves";
import { logger } from "@/services/logger";
import { useRootStore } from "@/stores/RootStoreContext";
import { BottomSheetNavigator } from "./BottomSheetNavigator";
import { loadRareScreens } from "./rare";

type NavigatorProps = Omit<
  ComponentProps<typeof NavigationContainer>,
  "children" | "onReady" | "onStateChange" | "ref"
> & {
  /** Gets the container as soon as it can navigate. */
  ref?: Ref<NavigationHandle>;
  onStateChange?: (state?: NavigationState) => void;
};

/** All screens of the app. What a screen is opened with stays inside: no address and no storage holds it. */
export function Navigator({ ref, ...container }: NavigatorProps) {
  const stores = useRootStore();
  const navigationRef = useNavigationContainerRef();
  useWaitingMoves(navigationRef);

  function handleReady(): void {
    if (typeof ref === "function") ref(navigationRef.current);
    else if (ref) ref.current = navigationRef.current;
    navigationService.setNavigationRef(navigationRef);
    returnToCheckout(navigationRef, stores);
    // The first screens stand: from now on no tap shall wait for another.
    loadRareScreens().catch(() => {});
  }

  return (
    <NavigationContainer
      documentTitle={{ enabled: false }}
      // Push messages and content name screens of any tab, whichever is shown.
      navigationInChildEnabled
      onUnhandledAction={reportUnknownRoute}
      {...container}
      ref={navigationRef}
      onReady={handleReady}
    >
      <BottomSheetNavigator />
      <BrowserBack />
    </NavigationContainer>
  );
}

/** The library's own report would show what the route was to be opened with. */
function reportUnknownRoute({ type, payload }: NavigationAction): void {
  logger.warn("No screen for a navigation", { type, name: payload && Reflect.get(payload, "name") });
}
