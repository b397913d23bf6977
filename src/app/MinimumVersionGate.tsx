import { observer } from "mobx-react-lite";
import { lazy, type ReactNode, Suspense } from "react";
import { useMinimumAppVersionCheck } from "@/screens/forceUpdate/useMinimumAppVersionCheck";
import { useRootStore } from "@/stores/RootStoreContext";

const ForceUpdateScreen = lazy(async () => ({
  default: (await import("@/screens/forceUpdate/ForceUpdateScreen")).ForceUpdateScreen,
}));

/**
 * Keeps who has too old an app from ordering with it, from the moment that the flags say so. An order that is on its way
 * by then is seen through.
 */
export const MinimumVersionGate = observer(function MinimumVersionGate({
  children,
}: {
  children: ReactNode;
}) {
  const Store = useRootStore();
  const isTooOld = useMinimumAppVersionCheck();
  if (!isTooOld || Store.OrderStore.needsScreen) return children;
  return (
    <Suspense>
      <ForceUpdateScreen />
    </Suspense>
  );
});
