import { BottomSheetModalProvider } from "@gorhom/bottom-sheet";
import { View } from "react-native";
import { GestureHandlerRootView } from "react-native-gesture-handler";
import { SafeAreaProvider } from "react-native-safe-area-context";
import { ThemeProvider, theme } from "@/components/legacy/theme";
import { getMarket } from "@/services/config";
import { MarketProvider } from "@/services/market";
import { RootStoreProvider } from "@/stores/RootStoreContext";
import type { Decorator } from "./story";
import { mockRootStore } from "./withStores";

/** What stands around every story, as the app's root stands around every screen. */
export const decorators: Decorator[] = [
  (Story) => (
    <SafeAreaProvider>
      <GestureHandlerRootView>
        <ThemeProvider theme={theme}>
          <BottomSheetModalProvider>
            <MarketProvider currentMarket={getMarket()}>
              <RootStoreProvider value={mockRootStore}>
                <View className="flex-1">
                  <Story />
                </View>
              </RootStoreProvider>
            </MarketProvider>
          </BottomSheetModalProvider>
        </ThemeProvider>
      </GestureHandlerRootView>
    </SafeAreaProvider>
  ),
];
