/*
 * Mounts the component as the first screen of a real native stack, then goes to a second screen
 * and back, checking which status bar style is in force at each stop. Nothing is read from the
 * screen itself: the test watches the static calls through which React Native's StatusBar adds and
 * removes its entries.
 */
import { createNavigationContainerRef, NavigationContainer } from "@react-navigation/native";
import { createNativeStackNavigator } from "@react-navigation/native-stack";
import { act, render } from "@testing-library/react-native";
import { StatusBar } from "react-native";
import { DarkStatusBar } from "./DarkStatusBar";

type Params = { Light: undefined; Dark: undefined };

const Stack = createNativeStackNavigator<Params>();

test("the icons are dark only while the light screen is in front", async () => {
  const ask = jest.spyOn(StatusBar, "pushStackEntry");
  const withdraw = jest.spyOn(StatusBar, "popStackEntry");
  // An entry is in force while pushes outnumber pops. Mounting gives 1 and 0, leaving gives 1 and
  // 1 and so undefined, and coming back gives 2 and 1.
  const getAskedStyle = () =>
    ask.mock.calls.length > withdraw.mock.calls.length ? ask.mock.lastCall?.[0].barStyle : undefined;
  const navigation = createNavigationContainerRef<Params>();
  await render(
    <NavigationContainer ref={navigation}>
      <Stack.Navigator>
        <Stack.Screen component={DarkStatusBar} name="Light" />
        <Stack.Screen name="Dark">{() => null}</Stack.Screen>
      </Stack.Navigator>
    </NavigationContainer>,
  );
  expect(getAskedStyle()).toBe("dark-content");

  await act(() => navigation.navigate("Dark"));
  expect(getAskedStyle()).toBeUndefined();
  await act(() => navigation.goBack());
  expect(getAskedStyle()).toBe("dark-content");
});
