import { memo } from "react";
import { CurrentAlert } from "@/components/alerts/CurrentAlert";
import { Navigator } from "@/navigation/navigators/Navigator";
import { useRootStore } from "@/stores/RootStoreContext";
import { ActionSheetHost } from "./ActionSheetHost";
import { FeatureProvider } from "./FeatureProvider";
import { GroupOrderModalProvider } from "./GroupOrderModalProvider";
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
        <ActionSheetHost>
          <GroupOrderModalProvider>
            <Navigator onStateChange={handleNavigationStateChange} ref={navigatorRef} />
          </GroupOrderModalProvider>
        </ActionSheetHost>
        <CurrentAlert />
      </MinimumVersionGate>
    </FeatureProvider>
  );
});
