/*
 * Draws real tab and stack navigators and checks what two hooks tell a screen when another one
 * comes in front of it. The tests navigate through a container ref from outside the tree, and the
 * screens hand out what their hook returned, through a variable or a mock. Each test checks the
 * current route before the hook's answer, so that a navigation that went nowhere can't pass for a
 * result.
 */
import { createBottomTabNavigator } from "@react-navigation/bottom-tabs";
import {
  createNavigationContainerRef,
  NavigationContainer,
  type ParamListBase,
} from "@react-navigation/native";
import { createNativeStackNavigator } from "@react-navigation/native-stack";
import { act, render } from "@testing-library/react-native";
import { useEffect } from "react";
import { useHasBeenFocused } from "./useHasBeenFocused";
import { useIsScreenFocused } from "./useIsScreenFocused";

const Stack = createNativeStackNavigator();
const Tab = createBottomTabNavigator();

test("a tab knows that it was left, also for one that opens something over itself at once", async () => {
  const navigator = createNavigationContainerRef<ParamListBase>();
  let isHomeFocused = false;
  function Home() {
    isHomeFocused = useIsScreenFocused();
    return null;
  }
  function Menu() {
    // Bottom tabs mount a screen when it is first opened, so this runs on the way to "Menu" and
    // covers the tabs at once.
    useEffect(() => navigator.navigate("Settings"), []);
    return null;
  }
  const Tabs = () => (
    <Tab.Navigator screenOptions={{ headerShown: false }} tabBar={() => null}>
      <Tab.Screen component={Home} name="Home" />
      <Tab.Screen component={Menu} name="Menu" />
    </Tab.Navigator>
  );
  await render(
    <NavigationContainer ref={navigator}>
      <Stack.Navigator>
        <Stack.Screen component={Tabs} name="Main" />
        <Stack.Screen name="Settings">{() => null}</Stack.Screen>
      </Stack.Navigator>
    </NavigationContainer>,
  );
  expect(isHomeFocused).toBe(true);

  await act(() => navigator.navigate("Menu"));
  expect(navigator.getCurrentRoute()?.name).toBe("Settings");
  expect(isHomeFocused).toBe(false);
});

test("a screen that only asks whether anybody has seen it isn't drawn again for what opens over it", async () => {
  const navigator = createNavigationContainerRef<ParamListBase>();
  const draw = jest.fn();
  function Menu() {
    draw(useHasBeenFocused());
    return null;
  }
  await render(
    <NavigationContainer ref={navigator}>
      <Stack.Navigator>
        <Stack.Screen component={Menu} name="Menu" />
        <Stack.Screen name="Settings">{() => null}</Stack.Screen>
      </Stack.Navigator>
    </NavigationContainer>,
  );
  expect(draw).toHaveBeenLastCalledWith(true);
  draw.mockClear();

  await act(() => navigator.navigate("Settings"));
  expect(navigator.getCurrentRoute()?.name).toBe("Settings");
  // Once the screen has been seen, the condition handed to useOnlyInFront is false, so its
  // snapshot is false before and after the change and React has nothing to draw.
  expect(draw).not.toHaveBeenCalled();
});
