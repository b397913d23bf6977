/*
 * Gathers the app's background hooks in one component without output, so that a state change in
 * them doesn't redraw the screens. The end of initialization goes two ways: to the deep links, and
 * through onInitialized to the parent.
 */
import { memo, useEffect } from "react";
import { useHandleDeepLink } from "@/navigation/useHandleDeepLink";
import { useMessaging } from "@/services/messaging";
import { useCrashlytics } from "@/services/useCrashlytics";
import { useRootStore } from "@/stores/RootStoreContext";
import type { NavigatorRef } from "./navigatorRef";
import { useConnectivity } from "./useConnectivity";
import { useEngagementEvents } from "./useEngagementEvents";
import { useForegroundRefresh } from "./useForegroundRefresh";
import { useIdentityEvents } from "./useIdentityEvents";
import { useInitialization } from "./useInitialization";

type LifecycleProps = {
  navigatorRef: NavigatorRef;
  startedAt: number;
  /**
   * Takes only true: the parent is told that the app is ready, never that it has ceased to be.
   */
  onInitialized: (isInitialized: true) => void;
};

/** Draws nothing: it is what the app does by itself, from filling the stores on. */
export const Lifecycle = memo(function Lifecycle({ navigatorRef, startedAt, onInitialized }: LifecycleProps) {
  const Store = useRootStore();

  useMessaging({ Store, navigatorRef });
  useCrashlytics(Store);
  useConnectivity(Store);
  const isAppInitialized = useInitialization({ Store, navigatorRef, startedAt });
  useHandleDeepLink({ Store, navigatorRef, isAppInitialized });
  useIdentityEvents(Store);
  useForegroundRefresh(Store);
  useEngagementEvents(Store);

  useEffect(() => {
    // A new onInitialized function would be called again, so the parent should pass a stable one.
    if (isAppInitialized) onInitialized(true);
  }, [isAppInitialized, onInitialized]);

  return null;
});
