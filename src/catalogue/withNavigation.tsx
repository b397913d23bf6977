import { DefaultTheme, NavigationContainer, NavigationIndependentTree } from "@react-navigation/native";
import { createNativeStackNavigator } from "@react-navigation/native-stack";
import { action } from "./actionLog";
import type { Decorator } from "./story";

const Stack = createNativeStackNavigator();
/** The story brings its own ground. */
const THEME = { ...DefaultTheme, colors: { ...DefaultTheme.colors, background: "transparent" } };
const recordNavigation = action("navigate");

/** Makes the story a screen. Wherever it navigates to is recorded as the action "navigate". */
export const withNavigation: Decorator = (Story) => (
  <NavigationIndependentTree>
    <NavigationContainer
      documentTitle={{ enabled: false }}
      theme={THEME}
      onUnhandledAction={({ type, payload }) => recordNavigation(payload ?? type)}
    >
      <Stack.Navigator screenOptions={{ headerShown: false }}>
        <Stack.Screen name="Story">{() => <Story />}</Stack.Screen>
      </Stack.Navigator>
    </NavigationContainer>
  </NavigationIndependentTree>
);
