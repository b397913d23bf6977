import { BottomSheetModalProvider } from "@gorhom/bottom-sheet";
import { observer } from "mobx-react-lite";
import { useRef, useState } from "react";
import { Image } from "react-native";
import { GestureHandlerRootView } from "react-native-gesture-handler";
import { KeyboardProvider } from "react-native-keyboard-controller";
import { initialWindowMetrics, SafeAreaProvider } from "react-native-safe-area-context";
import signInBackground from "@/assets/images/sign-in-background.webp";
import { ThemeProvider, theme } from "@/components/legacy/theme";
import { useHandleDeepLink } from "@/navigation/useHandleDeepLink";
import { AnimatedSplashScreen } from "@/screens/animatedSplash/AnimatedSplashScreen";
import { AppReadyProvider } from "@/services/appReady";
import { hideSplashScreen } from "@/services/bootSplash";
import { getMarket } from "@/services/config";
import { MarketProvider } from "@/services/market";
import { useMessaging } from "@/services/messaging";
import { useAirpatchUpdates } from "@/services/updates";
import { useCrashlytics } from "@/services/useCrashlytics";
import { useTimeout } from "@/services/useTimeout";
import { canRestart } from "@/stores/device/canRestart";
import type { RootStore } from "@/stores/RootStore";
import { RootStoreProvider } from "@/stores/RootStoreContext";
import { GroupCartPolling } from "./GroupCartPolling";
import { createNavigatorRef } from "./navigatorRef";
import { OrderingApp } from "./OrderingApp";
import { useConnectivity } from "./useConnectivity";
import { useEngagementEvents } from "./useEngagementEvents";
import { useForegroundRefresh } from "./useForegroundRefresh";
import { useIdentityEvents } from "./useIdentityEvents";
import { useInitialization } from "./useInitialization";
import { useNoPressAfterDrag } from "./useNoPressAfterDrag";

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
  const lastRefreshAt = useRef(0);

  // The animated splash hides the boot splash. This is for a start in which it can't.
  useTimeout(hideSplashScreen, BOOT_SPLASH_TIMEOUT_MS);
  useTimeout(() => setIsBackgroundReady(true), BACKGROUND_TIMEOUT_MS);
  const { isUpdatePending } = useAirpatchUpdates({ canRestart: canRestart(Store) });
  useMessaging({ Store, navigatorRef });
  useCrashlytics(Store);
  useConnectivity(Store);
  const isAppInitialized = useInitialization({ Store, navigatorRef, startedAt });
  useHandleDeepLink({ Store, navigatorRef, isAppInitialized });
  useIdentityEvents({ Store, lastRefreshAt });
  useForegroundRefresh({ Store, lastRefreshAt });
  useEngagementEvents(Store);
  useNoPressAfterDrag();

  return (
    <GestureHandlerRootView>
      <KeyboardProvider navigationBarTranslucent preserveEdgeToEdge statusBarTranslucent>
        <RootStoreProvider value={Store}>
          <SafeAreaProvider initialMetrics={initialWindowMetrics}>
            <ThemeProvider theme={theme}>
              <MarketProvider currentMarket={getMarket()}>
                {/* Popups are drawn here: they reach only what is provided above. */}
                <BottomSheetModalProvider>
                  <AppReadyProvider isAppInitialized={isAppInitialized}>
                    <Image
                      fadeDuration={0}
                      onError={() => setIsBackgroundReady(true)}
                      onLoad={() => setIsBackgroundReady(true)}
                      source={signInBackground}
                      style={{ position: "absolute", width: 1, height: 1, opacity: 0 }}
                    />
                    <AnimatedSplashScreen isAppInitialized={isAppInitialized && isBackgroundReady} />
                    <GroupCartPolling navigatorRef={navigatorRef} />
                    {!isUpdatePending && <OrderingApp navigatorRef={navigatorRef} />}
                  </AppReadyProvider>
                </BottomSheetModalProvider>
              </MarketProvider>
            </ThemeProvider>
          </SafeAreaProvider>
        </RootStoreProvider>
      </KeyboardProvider>
    </GestureHandlerRootView>
  );
});
