import { type NavigationAction, StackActions } from "@react-navigation/native";

type Navigation = { dispatch(action: NavigationAction): void; getState(): { key: string } | undefined };

/** Closes the screen that this `navigation` was given to, also where another lies over it by now. */
export function closeOwnRoute(navigation: Navigation): void {
  navigation.dispatch({ ...StackActions.pop(), target: navigation.getState()?.key });
}
