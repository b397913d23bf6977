import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { View } from "react-native";
import { Highlighter } from "@/components/ui/Highlighter";
import { Text } from "@/components/ui/Text";
import { useRootStore } from "@/stores/RootStoreContext";

/** Its children stand at the right. */
export function OrdersHeading({ title, children }: { title: string; children?: ReactNode }) {
  return (
    <View className="mb-4 flex-row flex-wrap items-center justify-between gap-3">
      <Highlighter isHeading size="section-label" text={title} />
      {children}
    </View>
  );
}

/** Stands under a heading that has no cards. An order that may be missing isn't called none. */
export const NoOrders = observer(function NoOrders({ children }: { children: string }) {
  const { isIncomplete, loading } = useRootStore().PastOrdersStore;
  if (isIncomplete && !loading) return null;
  return <OrdersNote>{isIncomplete ? "Loading your orders..." : children}</OrdersNote>;
});

export function OrdersNote({ children }: { children: string }) {
  return (
    <View className="rounded-2xl bg-fresh-white px-4 py-6">
      <Text className="text-center text-sm text-grey-70">{children}</Text>
    </View>
  );
}
