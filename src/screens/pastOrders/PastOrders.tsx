import { useFocusEffect } from "@react-navigation/native";
import { observer } from "mobx-react-lite";
import { useState } from "react";
import { Screen } from "@/components/legacy/Screen";
import { CartActionButton } from "@/components/ui/CartActionButton";
import { MoreNavigationScreenLayout } from "@/components/ui/MoreNavigationScreenLayout";
import { useHasBeenFocused } from "@/components/ui/useHasBeenFocused";
import type { ScreenProps } from "@/navigation/routes";
import { useRootStore } from "@/stores/RootStoreContext";
import { OrderList } from "./OrderList";
import { useCurrentPaymentMethods } from "./useCurrentPaymentMethods";

/** The list has its own, so that it scrolls up to the panel's edges. */
const NO_INSETS = { paddingHorizontal: 0, paddingTop: 0, paddingBottom: 0 };

/** The orders tab. It lives from the start of the app, and draws its orders from the first visit on. */
export const PastOrders = observer(function PastOrders({ navigation, route }: ScreenProps<"PastOrders">) {
  const { PastOrdersStore } = useRootStore();
  const { loaded, loading } = PastOrdersStore;
  const hasBeenFocused = useHasBeenFocused();
  const [refreshing, setRefreshing] = useState(false);

  useCurrentPaymentMethods();
  useFocusEffect(PastOrdersStore.refreshOrders);

  async function handleRefresh(): Promise<void> {
    setRefreshing(true);
    await PastOrdersStore.loadOrders();
    setRefreshing(false);
  }

  if (!hasBeenFocused) return null;
  return (
    <Screen edges={["left", "right"]} footer={<CartActionButton />} statusBarBackgroundColour="transparent">
      <MoreNavigationScreenLayout
        contentContainerStyle={NO_INSETS}
        // Known orders stay in sight, and their cards as they are.
        loading={loading && !loaded && !refreshing}
        onBack={route.params?.fromMore ? navigation.goBack : undefined}
        scrollable={false}
        testID="orders-screen"
        title="Orders"
      >
        <OrderList onRefresh={handleRefresh} refreshing={refreshing} />
      </MoreNavigationScreenLayout>
    </Screen>
  );
});
