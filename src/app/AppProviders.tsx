import { BottomSheetModalProvider } from "@gorhom/bottom-sheet";
import type { ReactNode } from "react";
import { Dimensions } from "react-native";
import { GestureHandlerRootView } from "react-native-gesture-handler";
import { KeyboardProvider } from "react-native-keyboard-controller";
import { initialWindowMetrics, type Metrics, SafeAreaProvider } from "react-native-safe-area-context";
import { ThemeProvider, theme } from "@/components/legacy/theme";
import { UnderPopups } from "@/components/ui/ModalSheet/PopupLayers";
import { getMarket } from "@/services/config";
import { MarketProvider } from "@/services/market";
import type { RootStore } from "@/stores/RootStore";
import { RootStoreProvider } from "@/stores/RootStoreContext";

type AppProvidersProps = {
  Store: RootStore;
  /** The window and its safe area until the device has measured them. */
  initialMetrics?: Metrics;
  children: ReactNode;
};

/** What every screen counts on having around it. */
export function AppProviders({
  Store,
  initialMetrics = initialWindowMetrics ?? getWholeWindow(),
  children,
}: AppProvidersProps) {
  return (
    <GestureHandlerRootView>
      <KeyboardProvider navigationBarTranslucent preserveEdgeToEdge statusBarTranslucent>
        <RootStoreProvider value={Store}>
          <SafeAreaProvider initialMetrics={initialMetrics}>
            <ThemeProvider theme={theme}>
              <MarketProvider currentMarket={getMarket()}>
                {/* Popups are drawn here: they reach only what is provided above. */}
                <BottomSheetModalProvider>
                  <UnderPopups>{children}</UnderPopups>
                </BottomSheetModalProvider>
              </MarketProvider>
            </ThemeProvider>
          </SafeAreaProvider>
        </RootStoreProvider>
      </KeyboardProvider>
    </GestureHandlerRootView>
  );
}

/** A browser gives no metrics in advance, and the first frame would be an empty one. */
function getWholeWindow(): Metrics {
  const { width, height } = Dimensions.get("window");
  return { frame: { x: 0, y: 0, width, height }, insets: { top: 0, bottom: 0, left: 0, right: 0 } };
}
