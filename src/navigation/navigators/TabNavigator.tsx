import { createBottomTabNavigator } from "@react-navigation/bottom-tabs";
import { useNavigationState } from "@react-navigation/native";
import type { ReactNode } from "react";
import { Layer } from "@/components/ui/Layer";
import { isTabRoute } from "@/constants";
import { getFocusedRouteName } from "@/navigation/getFocusedRouteName";
import type { RouteParams } from "@/navigation/routes";
import { BottomNavigationBar } from "./BottomNavigationBar";
import { DrawnWhenSeen } from "./DrawnWhenSeen";
import { HomeStack, MenuStack, MoreStack, PastOrdersStack, PerksStack } from "./tabStacks";

const Tab = createBottomTabNavigator<RouteParams>();

/** The five tabs. All stand from the start, so that a route in any of them can be opened. */
export function TabNavigator() {
  return (
    <Tab.Navigator
      screenOptions={{ headerShown: false, lazy: false }}
      screenLayout={({ children, route }) => <TabLayer routeKey={route.key}>{children}</TabLayer>}
      screenListeners={({ navigation, route }) => ({
        /** Pressed again, a tab starts afresh, and so do the others. */
        tabPress(event) {
          const { routes, index } = navigation.getState();
          const focused = routes[index];
          if (focused?.key !== route.key || !focused.state?.index) return;
          event.preventDefault();
          navigation.reset({ index: 0, routes: [{ name: route.name }] });
        },
      })}
      tabBar={({ state, navigation }) => {
        const screen = getFocusedRouteName(state.routes[state.index]);
        // Every other screen of a tab has the whole height.
        if (screen && !isTabRoute(screen)) return null;
        return (
          <DrawnWhenSeen>
            <BottomNavigationBar state={state} navigation={navigation} />
          </DrawnWhenSeen>
        );
      }}
    >
      {/* Named anew whenever somebody goes to the tab, which closes what was left open over its first screen. */}
      <Tab.Screen name="HomeTab" component={HomeStack} initialParams={{ screen: "Home" }} />
      <Tab.Screen name="MenuTab" component={MenuStack} initialParams={{ screen: "Menu" }} />
      <Tab.Screen name="PastOrdersTab" component={PastOrdersStack} initialParams={{ screen: "PastOrders" }} />
      <Tab.Screen name="PerksTab" component={PerksStack} initialParams={{ screen: "Perks" }} />
      <Tab.Screen name="MoreTab" component={MoreStack} initialParams={{ screen: "More" }} />
    </Tab.Navigator>
  );
}

/** A browser keeps every tab on the page. */
function TabLayer({ routeKey, children }: { routeKey: string; children: ReactNode }) {
  const isShown = useNavigationState(({ routes, index }) => routes[index]?.key === routeKey);
  return <Layer isCovered={!isShown}>{children}</Layer>;
}
