import { CommonActions } from "@react-navigation/native";
import type { RouteName, ScreenProps } from "@/navigation/routes";

export type RootNavigation = Pick<ScreenProps<RouteName>["navigation"], "dispatch" | "getState">;

/** Takes routes out of the root stack, wherever they stand in it. Going back would close whatever is on top by now. */
export function closeRoutes(navigation: RootNavigation, ...names: RouteName[]): void {
  const state = navigation.getState();
  const routes = state.routes.filter(({ name }) => !names.includes(name));
  navigation.dispatch(CommonActions.reset({ ...state, routes, index: routes.length - 1 }));
}
