import { observer } from "mobx-react-lite";
import { useCallback, useState } from "react";
import { Image } from "react-native";
import signInBackground from "@/assets/images/sign-in-background.webp";
import { useTimeout } from "@/hooks/useTimeout";
import { AnimatedSplashScreen } from "@/screens/animatedSplash/AnimatedSplashScreen";
import { hideSplashScreen } from "@/services/bootSplash";
import { useIsFirstFrameDrawn } from "@/services/firstFrame";
import { SplashCoverContext } from "@/services/splashCover";
import { useAirpatchUpdates } from "@/services/updates";
import { canRestart } from "@/stores/device/canRestart";
import type { RootStore } from "@/stores/RootStore";
import { AppProviders } from "./AppProviders";
import { GroupCartPolling } from "./GroupCartPolling";
import { Lifecycle } from "./Lifecycle";
import { createNavigatorRef } from "./navigatorRef";
import { OrderingApp } from "./OrderingApp";
import { SecondDraw } from "./SecondDraw";
import { useMouseAndKeyboard } from "./useMouseAndKeyboard";

const BOOT_SPLASH_TIMEOUT_MS = 5000;
const BACKGROUND_TIMEOUT_MS = 4000;

type AppProps = {
  Store: RootStore;
  /** When the app's own code began to run. */
  startedAt: number;
};

/** The app from its start on: what it does by itself, and what stands around every screen. */
export const App = observer(function App({ Store, startedAt }: AppProps) {
  const [navigatorRef] = useState(createNavigatorRef);
  const [isBackgroundReady, setIsBackgroundReady] = useState(false);
  const [isAppInitialized, setIsAppInitialized] = useState(false);
  const [isUnderSplash, setIsUnderSplash] = useState(true);
  const isFirstFrameDrawn = useIsFirstFrameDrawn();
  const uncover = useCallback(() => setIsUnderSplash(false), []);

  // The animated splash hides the boot splash. This is for a start in which it can't.
  useTimeout(hideSplashScreen, BOOT_SPLASH_TIMEOUT_MS);
  useTimeout(() => setIsBackgroundReady(true), BACKGROUND_TIMEOUT_MS);
  const { isUpdatePending } = useAirpatchUpdates({ canRestart: () => canRestart(Store) });
  useMouseAndKeyboard();

  return (
    <AppProviders isAppInitialized={isAppInitialized} Store={Store}>
      {isFirstFrameDrawn && (
        <Image
          alt=""
          fadeDuration={0}
          onError={() => setIsBackgroundReady(true)}
          onLoad={() => setIsBackgroundReady(true)}
          source={signInBackground}
          style={{ position: "absolute", width: 1, height: 1, opacity: 0 }}
        />
      )}
      <AnimatedSplashScreen isAppInitialized={isAppInitialized && isBackgroundReady} onHide={uncover} />
      {isFirstFrameDrawn && (
        <Lifecycle navigatorRef={navigatorRef} onInitialized={setIsAppInitialized} startedAt={startedAt} />
      )}
      <GroupCartPolling navigatorRef={navigatorRef} />
      <SplashCoverContext value={isUnderSplash}>
        <SecondDraw>{!isUpdatePending && <OrderingApp navigatorRef={navigatorRef} />}</SecondDraw>
      </SplashCoverContext>
    </AppProviders>
  );
});
