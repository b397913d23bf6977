/*
 * Asks a member to allow notifications, then opens the screen that the sign-in was meant to lead
 * to. The buttons don't navigate: they change the state behind `isDone`, and an effect lands once
 * that turns true. Landing rewrites the root stack, so no way back leads to the prompt.
 */
import { CommonActions } from "@react-navigation/native";
import { useEffect, useState } from "react";
import { FullscreenPrompt } from "@/components/ui";
import { ANALYTICS_EVENTS, NAVIGATION, resolveNavigationArgs } from "@/constants";
import { useEffectEvent } from "@/hooks/useEffectEvent";
import { navigationService } from "@/navigation/navigationService";
import type { Landing, ScreenProps } from "@/navigation/routes";
import { analytics } from "@/services/analytics";
import { usePushNotificationPermissionCallout } from "@/services/usePushNotificationPermissionCallout";
import { closeRoutes, type RootNavigation } from "./closeRoutes";
import { useOwnBack } from "./useOwnBack";

export const DISMISSED_KEY = "PUSH_NOTIFICATION_MODAL_DISMISSED";

/** The last step of a sign-in. A member who has nothing to be asked passes through without seeing it. */
export function PushNotificationModal({ navigation, route }: ScreenProps<"PushNotificationModal">) {
  const push = usePushNotificationPermissionCallout(DISMISSED_KEY);
  // It doesn't return to "none", so one mounted prompt makes one request at most.
  const [request, setRequest] = useState<"none" | "running" | "ended">("none");
  // Until the hook has initialised, its flag is no answer yet. An ended request finishes the
  // prompt whatever the member chose, even if the hook would still promote.
  const isDone = !push.initializing && (!push.shouldPromotePushNotification || request === "ended");

  const land = useEffectEvent(() => openLandingScreen(navigation, route.params));
  useEffect(() => {
    if (isDone) land();
  }, [isDone]);
  // Going back counts as moving on: it lands too, but records no dismissal.
  useOwnBack(land);

  async function handleTurnOn(): Promise<void> {
    // Ignores a second press while the system is still being asked.
    if (request !== "none") return;
    setRequest("running");
    analytics.track(ANALYTICS_EVENTS.PUSH_NOTIFICATIONS_ENABLED, { location: "Push Notifications Modal" });
    await push.requestPushNotificationPermission();
    setRequest("ended");
  }

  function handleLater(): void {
    analytics.track(ANALYTICS_EVENTS.PUSH_NOTIFICATIONS_MODAL_DISMISSED);
    // The dismissal makes the hook stop promoting, which in turn sets `isDone` and lands.
    push.dismissPushNotificationPermissionCallout();
  }

  if (push.initializing || isDone) return null;
  return (
    <FullscreenPrompt
      body="Enable push notifications to receive free food offers, meal upgrades, new competitions & more!"
      lines={["Never miss", "your next", "freebie"]}
      primaryAction={{ label: "Turn on notifications", onPress: handleTurnOn }}
      secondaryAction={{ label: "Maybe later", onPress: handleLater }}
    />
  );
}

/**
 * Landing takes one of two ways, by the route that the target resolves to. "AddReceipt" is a root
 * route and opens above what is there; "Perks" lies within "Main", which is built anew first.
 */
function openLandingScreen(navigation: RootNavigation, landing: Landing | undefined): void {
  // An empty name falls back to home as well, not just a missing one.
  const landingScreen = landing?.landingScreen || NAVIGATION.HOME;
  const [name, params] = resolveNavigationArgs(landingScreen, landing?.landingParams);
  const openLanding = CommonActions.navigate(name, params);

  if (name !== "Main") {
    // Left behind the landing screen, the prompt would lie unseen over the app and take every touch.
    closeRoutes(navigation, NAVIGATION.PUSH_NOTIFICATION_MODAL);
    navigation.dispatch(openLanding);
    return;
  }
  navigation.dispatch(CommonActions.reset({ index: 0, routes: [{ name: "Main" }] }));
  // A fresh "Main" already starts at home, so a second dispatch would have nothing to do.
  if (landingScreen === NAVIGATION.HOME || landingScreen === NAVIGATION.HOME_TAB) return;
  // The new tabs have to stand first. By then this screen is gone, and its navigation with it.
  setTimeout(() => navigationService.dispatch(openLanding), 0);
}
