import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { View } from "react-native";
import { type Edge, SafeAreaView, useSafeAreaInsets } from "react-native-safe-area-context";
import { Text } from "@/components/ui";
import { useRootStore } from "@/stores/RootStoreContext";

type ScreenProps = {
  children: ReactNode;
  /** The content stays clear of what the device draws at these edges. */
  edges?: Edge[];
};

/** The frame of an older screen: it tells the customer when the server can't be reached. */
export const Screen = observer(function Screen({ children, edges }: ScreenProps) {
  const { ConnectivityStore, MemberStore } = useRootStore();
  const { top } = useSafeAreaInsets();
  return (
    <View className="flex-1 bg-white">
      <SafeAreaView edges={edges} style={{ flex: 1 }}>
        {(ConnectivityStore.offline || MemberStore.hasNetworkError) && (
          <ErrorBar>We are having trouble connecting...</ErrorBar>
        )}
        <View className="flex-1">{children}</View>
      </SafeAreaView>
      <View className="absolute top-0 z-[100] w-full bg-white/80" style={{ height: top }} />
    </View>
  );
});

function ErrorBar({ children }: { children: string }) {
  return (
    <View className="h-10 w-full items-center justify-center bg-[#ff6666]">
      <Text>{children}</Text>
    </View>
  );
}
