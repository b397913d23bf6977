import type { NavigationState, PartialState } from "@react-navigation/native";
import { getActiveRoute } from "./getActiveRoute";

type Route = { name: string; params?: object; state?: NavigationState | PartialState<NavigationState> };

/** The screen on top under a route. A navigator that has no state yet shows the screen that it was opened with. */
export function getFocusedRouteName(route: Route | undefined): string | undefined {
  const focused = getActiveRoute(route?.state) ?? route;
  return Reflect.get(focused?.params ?? {}, "screen") ?? focused?.name;
}
