import { observer } from "mobx-react-lite";
import { lazy, type ReactNode, Suspense } from "react";
import { useMinimumAppVersionCheck } from "@/screens/forceUpdate/useMinimumAppVersionCheck";

const ForceUpdateScreen = lazy(async () => ({
  default: (await import("@/screens/forceUpdate/ForceUpdateScreen")).ForceUpdateScreen,
}));

/** Keeps who has too old an app from ordering with it, from the moment that the flags say so. */
export const MinimumVersionGate = observer(function MinimumVersionGate({
  children,
}: {
  children: ReactNode;
}) {
  const isTooOld = useMinimumAppVersionCheck();
  if (!isTooOld) return children;
  return (
    <Suspense>
      <ForceUpdateScreen />
    </Suspense>
  );
});
