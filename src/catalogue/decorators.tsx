import { BottomSheetModalProvider } from "@gorhom/bottom-sheet";
import { View } from "react-native";
import { GestureHandlerRootView } from "react-native-gesture-handler";
import { SafeAreaProvider } from "react-native-safe-area-context";
import { RootStoreProvider } from "@/stores/RootStoreContext";
import type { Decorator } from "./story";
import { mockRootStore } from "./withStores";

/** What stands around every story, as the app's root stands around every screen. */
export const decorators: Decorator[] = [
  (Story) => (
    <SafeAreaProvider>
      <GestureHandlerRootView>
        <BottomSheetModalProvider>
          <RootStoreProvider value={mockRootStore}>
            <View className="flex-1">
              <Story />
            </View>
          </RootStoreProvider>
        </BottomSheetModalProvider>
      </GestureHandlerRootView>
    </SafeAreaProvider>
  ),
];
