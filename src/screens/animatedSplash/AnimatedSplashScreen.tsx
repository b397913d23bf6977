/*
 * Decides when the splash fades and when the app reloads into a downloaded update. State only
 * moves forward, from the minimum time to hiding to hidden, but a pending update brings the splash
 * back even after that. As an observer, it draws again when the store values read by canRestart
 * change.
 */
import { observer } from "mobx-react-lite";
import { useCallback, useState } from "react";
import { useTimeout } from "@/hooks/useTimeout";
import { reloadAsync, useAirpatchUpdates } from "@/services/updates";
import { canRestart } from "@/stores/device/canRestart";
import { useRootStore } from "@/stores/RootStoreContext";
import { Splash } from "./Splash";

const MINIMUM_DISPLAY_MS = 3000;
const RESTART_DELAY_MS = 2000;

type AnimatedSplashScreenProps = {
  isAppInitialized: boolean;
  /** It begins to fade. */
  onHide?: () => void;
};

/** Covers the start of the app, and its restart into an update. */
export const AnimatedSplashScreen = observer(function AnimatedSplashScreen({
  isAppInitialized,
  onHide,
}: AnimatedSplashScreenProps) {
  const stores = useRootStore();
  const mayRestart = () => canRestart(stores);
  const { hasCheckedForUpdates, isDownloading, isUpdateAvailable, isUpdatePending } = useAirpatchUpdates({
    canRestart: mayRestart,
  });
  const [isMinimumTimeOver, setIsMinimumTimeOver] = useState(false);
  const [isHiding, setIsHiding] = useState(false);
  const [isHidden, setIsHidden] = useState(false);
  const handleHideComplete = useCallback(() => setIsHidden(true), []);
  useTimeout(() => setIsMinimumTimeOver(true), MINIMUM_DISPLAY_MS);
  useTimeout(() => onHide?.(), isHiding ? 0 : undefined);
  useTimeout(reloadAsync, isUpdatePending ? RESTART_DELAY_MS : undefined);

  // An available update holds the splash only while a restart is allowed; otherwise the guest gets
  // into the app and the update waits.
  const mayHide = isAppInitialized && isMinimumTimeOver && !(isUpdateAvailable && mayRestart());
  // Set during render, so the check on isHiding is what prevents an endless loop.
  if (mayHide && !isHiding) setIsHiding(true);

  // Before a restart nothing else is drawn.
  if (isHidden && !isUpdatePending) return null;
  return (
    <Splash
      isHiding={isHiding && !isUpdatePending}
      onHideComplete={handleHideComplete}
      shouldAnimateEntrance={hasCheckedForUpdates && !isUpdateAvailable && !isUpdatePending && !isDownloading}
      showUpdating={isDownloading || isUpdatePending}
    />
  );
});
