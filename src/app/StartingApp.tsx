/*
 * Draws the splash alone at first and mounts the rest of the app only after the first frame.
 * Lifecycle then reports when the app is initialized, and the splash may go once that is so and
 * the sign-in background is ready too. When the splash has hidden, the context tells the screens
 * below that they are no longer covered. While an update is pending the ordering screens stay
 * unmounted, but Lifecycle and the group cart polling go on.
 */
import { observer } from "mobx-react-lite";
import { useCallback, useState } from "react";
import { Image } from "react-native";
import signInBackground from "@/assets/images/sign-in-background.webp";
import { useTimeout } from "@/hooks/useTimeout";
import { AnimatedSplashScreen } from "@/screens/animatedSplash/AnimatedSplashScreen";
import { AppReadyProvider } from "@/services/appReady";
import { hideSplashScreen } from "@/services/bootSplash";
import { useIsFirstFrameDrawn } from "@/services/firstFrame";
import { SplashCoverContext } from "@/services/splashCover";
import { useAirpatchUpdates } from "@/services/updates";
import { canRestart } from "@/stores/device/canRestart";
import { useRootStore } from "@/stores/RootStoreContext";
import { GroupCartPolling } from "./GroupCartPolling";
import { Lifecycle } from "./Lifecycle";
import { createNavigatorRef } from "./navigatorRef";
import { OrderingApp } from "./OrderingApp";
import { SecondDraw } from "./SecondDraw";
import { useMouseAndKeyboard } from "./useMouseAndKeyboard";

const BOOT_SPLASH_TIMEOUT_MS = 5000;
const BACKGROUND_TIMEOUT_MS = 4000;

type StartingAppProps = { startedAt: number };

/** The splash, which is the first frame, and under it what the app does by itself and all that the customer works with. */
export const StartingApp = observer(function StartingApp({ startedAt }: StartingAppProps) {
  const Store = useRootStore();
  // The function itself is passed, so React calls it once and Lifecycle, the polling and the
  // navigator share one ref for as long as this component lives.
  const [navigatorRef] = useState(createNavigatorRef);
  const [isBackgroundReady, setIsBackgroundReady] = useState(false);
  const [isAppInitialized, setIsAppInitialized] = useState(false);
  const [isUnderSplash, setIsUnderSplash] = useState(true);
  const isFirstFrameDrawn = useIsFirstFrameDrawn();
  const uncover = useCallback(() => setIsUnderSplash(false), []);

  // The animated splash hides the boot splash. This is for a start in which it can't.
  useTimeout(hideSplashScreen, BOOT_SPLASH_TIMEOUT_MS);
  // The image's load, its failure and this timeout all set the same flag, so a picture that never
  // answers can't keep the splash up. Whichever comes later changes nothing.
  useTimeout(() => setIsBackgroundReady(true), BACKGROUND_TIMEOUT_MS);
  // The question is wrapped in a function so that it is answered from the stores' state when it is
  // asked, not when this was drawn.
  const { isUpdatePending } = useAirpatchUpdates({ canRestart: () => canRestart(Store) });
  useMouseAndKeyboard();

  return (
    <AppReadyProvider isAppInitialized={isAppInitialized}>
      <AnimatedSplashScreen isAppInitialized={isAppInitialized && isBackgroundReady} onHide={uncover} />
      {isFirstFrameDrawn && (
        <>
          <Image
            alt=""
            fadeDuration={0}
            onError={() => setIsBackgroundReady(true)}
            onLoad={() => setIsBackgroundReady(true)}
            source={signInBackground}
            style={{ position: "absolute", width: 1, height: 1, opacity: 0 }}
          />
          <Lifecycle navigatorRef={navigatorRef} onInitialized={setIsAppInitialized} startedAt={startedAt} />
          <GroupCartPolling navigatorRef={navigatorRef} />
          <SplashCoverContext value={isUnderSplash}>
            <SecondDraw>{!isUpdatePending && <OrderingApp navigatorRef={navigatorRef} />}</SecondDraw>
          </SplashCoverContext>
        </>
      )}
    </AppReadyProvider>
  );
});
