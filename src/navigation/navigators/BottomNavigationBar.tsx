/*
 * Turns the state of the tab navigator into the entries of the drawn bar, and a press on one back
 * into a navigation. Labels and the badge come from the stores while the observer renders, so a
 * change of guest status or order count redraws the bar. A press is tracked first, then offered to
 * the listeners of the tab, and navigates only if none of them prevents it.
 */
import type { BottomTabBarProps } from "@react-navigation/bottom-tabs";
import { observer } from "mobx-react-lite";
import { BottomTabBar } from "@/components/ui/BottomTabBar";
import { ANALYTICS_EVENTS, NAVIGATION } from "@/constants";
import { useEffectEvent } from "@/hooks/useEffectEvent";
import { analytics } from "@/services/analytics";
import { useRootStore } from "@/stores/RootStoreContext";

const TABS: Record<string, { icon: string; label: string }> = {
  [NAVIGATION.HOME_TAB]: { icon: "tabHome", label: "Home" },
  [NAVIGATION.MENU_TAB]: { icon: "tabMenu", label: "Menu" },
  [NAVIGATION.PAST_ORDERS_TAB]: { icon: "tabOrders", label: "Orders" },
  [NAVIGATION.PERKS_TAB]: { icon: "tabPerks", label: "Perks" },
  [NAVIGATION.MORE_TAB]: { icon: "tabMore", label: "More" },
};

type BottomNavigationBarProps = Pick<BottomTabBarProps, "state" | "navigation">;

/** The bar under the tabs. A guest has no orders tab. */
export const BottomNavigationBar = observer(function BottomNavigationBar({
  state,
  navigation,
}: BottomNavigationBarProps) {
  const Store = useRootStore();

  const tabs = state.routes
    .filter(({ name }) => name !== NAVIGATION.PAST_ORDERS_TAB || !Store.MemberStore.isGuest)
    .map(({ name }) => {
      // The defaults come before the spread, so a route that TABS doesn't list still gets a tab,
      // with its own name as the label.
      const tab = { route: name, testID: name, icon: "", label: name, ...TABS[name] };
      if (name !== NAVIGATION.PAST_ORDERS_TAB) return tab;
      // With one active order the tab reads "Order" with badge 1; with 0 or 2 it reads "Orders".
      const { activeOrderCount } = Store.PastOrdersStore;
      return { ...tab, label: activeOrderCount === 1 ? "Order" : "Orders", badge: activeOrderCount };
    });

  const handleTabPress = useEffectEvent((routeName: string) => {
    const text = tabs.find(({ route }) => route === routeName)?.label;
    analytics.track(ANALYTICS_EVENTS.BOTTOM_NAVIGATION_CLICKED, { text });
    const target = state.routes.find(({ name }) => name === routeName)?.key;
    // The listener in TabNavigator prevents the default when it has reset the focused tab itself;
    // navigating as well would act twice on one press.
    const event = navigation.emit({ type: "tabPress", target, canPreventDefault: true });
    if (!event.defaultPrevented) navigation.navigate(routeName);
  });

  return (
    <BottomTabBar
      activeRoute={state.routes[state.index]?.name ?? ""}
      onTabPress={handleTabPress}
      tabs={tabs}
      testID="bottom-navigation-bar"
    />
  );
});
