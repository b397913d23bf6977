import { memo } from "react";
import { CurrentAlert } from "@/components/alerts/CurrentAlert";
import { Navigator } from "@/navigation/navigators/Navigator";
import { useRootStore } from "@/stores/RootStoreContext";
import { FeatureProvider } from "./FeatureProvider";
import { MinimumVersionGate } from "./MinimumVersionGate";
import type { NavigatorRef } from "./navigatorRef";
import { useRouteReports } from "./useRouteReports";

type OrderingAppProps = { navigatorRef: NavigatorRef };

/** All that the customer works with. It isn't drawn again whenever the root is. */
export const OrderingApp = memo(function OrderingApp({ navigatorRef }: OrderingAppProps) {
  const handleNavigationStateChange = useRouteReports(useRootStore());

  return (
    <FeatureProvider>
      <MinimumVersionGate>
        <Navigator onStateChange={handleNavigationStateChange} ref={navigatorRef} />
        <CurrentAlert />
      </MinimumVersionGate>
    </FeatureProvider>
  );
});
