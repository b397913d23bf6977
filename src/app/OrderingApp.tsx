import { memo, useEffect, useState } from "react";
import { CurrentAlert } from "@/components/alerts/CurrentAlert";
import { NAVIGATION } from "@/constants";
import { Navigator } from "@/navigation/navigators/Navigator";
import { analytics } from "@/services/analytics";
import { Auth } from "@/services/auth";
import { isSomebodySignedIn } from "@/stores/member/isSomebodySignedIn";
import type { RootStore } from "@/stores/RootStore";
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
  const Store = useRootStore();
  const handleNavigationStateChange = useRouteReports(Store);
  const firstScreens = useFirstScreens(Store);

  return (
    <FeatureProvider>
      <MinimumVersionGate>
        <ActionSheetHost>
          <GroupOrderModalProvider>
            {firstScreens && (
              <Navigator
                initialState={{ routes: [{ name: "App", state: { routes: firstScreens } }] }}
                onStateChange={handleNavigationStateChange}
                ref={navigatorRef}
              />
            )}
          </GroupOrderModalProvider>
        </ActionSheetHost>
        <CurrentAlert />
      </MinimumVersionGate>
    </FeatureProvider>
  );
});

/** A guest starts at the sign-in screen, and the tabs under it needn't be drawn. Undefined until the device has told. */
function useFirstScreens({ MemberStore }: RootStore) {
  const [isMember, setIsMember] = useState<boolean>();
  useEffect(() => {
    isSomebodySignedIn(Auth).then((isSignedIn) => {
      // Else the tab bar would be drawn for a guest first.
      MemberStore.noteSession(isSignedIn);
      setIsMember(isSignedIn);
      // The navigator reports only changes.
      if (!isSignedIn) analytics.page({ url: NAVIGATION.LOGIN });
    });
  }, [MemberStore]);
  if (isMember === undefined) return undefined;
  return isMember ? [{ name: "Main" }] : [{ name: "Main" }, { name: NAVIGATION.LOGIN }];
}
