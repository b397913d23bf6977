import {
  createNativeStackNavigator,
  type NativeStackNavigationOptions,
} from "@react-navigation/native-stack";
import { type ComponentType, type FunctionComponent, type ReactNode, Suspense } from "react";
import type { RouteName, RouteParams, ScreenProps } from "@/navigation/routes";
import { appStackRules } from "@/navigation/stackRules";

/** Each is asked for when it is first shown: until then its file doesn't run. */
type Screens = { [Name in RouteName]?: () => ComponentType<ScreenProps<Name>> };
type ScreenGroup = { options: NativeStackNavigationOptions; screens: Screens };

const Stack = createNativeStackNavigator<RouteParams>();

/** A stack of screens that draw their own headers. It starts with the first; a group's screens open in their own way. */
export function createStack(screens: Screens, ...groups: ScreenGroup[]): FunctionComponent {
  return function ScreenStack() {
    return (
      <Stack.Navigator
        screenOptions={{ headerShown: false }}
        screenLayout={WaitForCode}
        UNSTABLE_router={appStackRules}
      >
        {toScreens(screens)}
        {groups.map(({ options, screens }) => (
          <Stack.Group key={Object.keys(screens)[0]} screenOptions={options}>
            {toScreens(screens)}
          </Stack.Group>
        ))}
      </Stack.Navigator>
    );
  };
}

function toScreens(screens: Screens) {
  return Object.entries(screens).map(([name, getScreen]) => (
    <Stack.Screen key={name} name={name as RouteName} getComponent={getScreen as () => ComponentType} />
  ));
}

function WaitForCode({ children }: { children: ReactNode }) {
  return <Suspense>{children}</Suspense>;
}
