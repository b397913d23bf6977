import {
  createNativeStackNavigator,
  type NativeStackNavigationOptions,
} from "@react-navigation/native-stack";
import { type ComponentType, type FunctionComponent, type ReactNode, Suspense } from "react";
import type { RouteName, RouteParams, ScreenProps } from "@/navigation/routes";
import { appStackRules } from "@/navigation/stackRules";
import { DrawnWhenSeen } from "./DrawnWhenSeen";

/** Each is asked for when it is first shown: until then its file doesn't run. */
type Screens<Name extends RouteName> = { [Each in Name]?: () => ComponentType<ScreenProps<Each>> };
type ScreenGroup<Name extends RouteName> = { options: NativeStackNavigationOptions; screens: Screens<Name> };

/** Tells the types which routes it holds. */
export type ScreenStack<Name extends RouteName> = FunctionComponent & { holds?: Name };

const Stack = createNativeStackNavigator<RouteParams>();

/** A stack of screens that draw their own headers. It starts with the first; a group's screens open in their own way. */
export function createStack<Name extends RouteName, Grouped extends RouteName = never>(
  screens: Screens<Name>,
  ...groups: ScreenGroup<Grouped>[]
): ScreenStack<Name | Grouped> {
  return function ScreenStack() {
    return (
      <Stack.Navigator
        layout={({ children }) => <DrawnWhenSeen>{children}</DrawnWhenSeen>}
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

function toScreens<Name extends RouteName>(screens: Screens<Name>) {
  return Object.entries(screens).map(([name, getScreen]) => (
    <Stack.Screen key={name} name={name as RouteName} getComponent={getScreen as () => ComponentType} />
  ));
}

function WaitForCode({ children }: { children: ReactNode }) {
  return <Suspense>{children}</Suspense>;
}
