import type { NavigationState, PartialState } from "@react-navigation/native";

export type ActiveRoute = { key?: string; name: string; params?: object; routeName: string };

/** The route on top. What runs inside a sheet or the sign-in flow is a tree of its own and no part of the state. */
export function getActiveRoute(
  state: NavigationState | PartialState<NavigationState> | undefined,
): ActiveRoute | undefined {
  const route = state?.routes[state.index ?? state.routes.length - 1];
  if (!route) return undefined;
  return route.state ? getActiveRoute(route.state) : { ...route, routeName: route.name };
}
