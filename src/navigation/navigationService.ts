/*
 * Gives code outside React one handle on the navigation container. setNavigationRef hands over a
 * holder, and each call reads the container from it afresh. navigate, push and the resets go
 * through goWhenReady, which queues them until a container is handed over; replace, pop, popToTop
 * and dispatch go through goIfReady, which drops them. The getters return undefined while no
 * navigator is ready.
 */
import {
  CommonActions,
  type NavigationAction,
  type NavigationContainerRef,
  type NavigationState,
  type ParamListBase,
  type PartialState,
  StackActions,
} from "@react-navigation/native";
import type { RouteName, RouteParams } from "./routes";

export type NavigationHandle = NavigationContainerRef<ParamListBase>;
type ResetState = NavigationState | PartialState<NavigationState>;

/**
 * Moves the app from outside its screens. What leads to a place waits for the navigator; what starts from the
 * screen shown, such as going back, is dropped without one.
 */
export const navigationService = createNavigationService();

export function createNavigationService() {
  let holder: { readonly current: NavigationHandle | null } | undefined;
  // Kept in the order of the calls, since a later action may build on the place an earlier one
  // leads to.
  let waiting: NavigationAction[] = [];

  function getReadyNavigator(): NavigationHandle | undefined {
    // Read at each call and not kept, so a holder that is emptied later counts as no navigator
    // again.
    const navigator = holder?.current;
    return navigator?.isReady() ? navigator : undefined;
  }

  function goWhenReady(action: NavigationAction): void {
    const navigator = getReadyNavigator();
    if (navigator) navigator.dispatch(action);
    else waiting.push(action);
  }

  function goIfReady(action: NavigationAction): void {
    getReadyNavigator()?.dispatch(action);
  }

  function resetTo<Name extends RouteName>(name: Name, params?: RouteParams[Name]): void {
    // The new state has a single route at index 0, so nothing is left to go back to.
    goWhenReady(CommonActions.reset({ index: 0, routes: [{ name, params }] }));
  }

  return {
    /** Called whenever the navigator gets ready. */
    setNavigationRef(newHolder: { readonly current: NavigationHandle | null }): void {
      holder = newHolder;
      // The queue is swapped out before the first dispatch: an action that gets queued during the
      // loop lands in the new array and is neither lost nor run twice.
      const actions = waiting;
      waiting = [];
      for (const action of actions) holder.current?.dispatch(action);
    },
    getNavigationRef: () => holder,
    isReady: () => getReadyNavigator() !== undefined,

    navigate<Name extends RouteName>(name: Name, params?: RouteParams[Name]): void {
      goWhenReady(CommonActions.navigate(name, params));
    },
    push<Name extends RouteName>(name: Name, params?: RouteParams[Name]): void {
      goWhenReady(StackActions.push(name, params));
    },
    reset(state: ResetState): void {
      goWhenReady(CommonActions.reset(state));
    },
    resetTo,
    navigateAndReset: resetTo,

    goBack(): void {
      const navigator = getReadyNavigator();
      if (navigator?.canGoBack()) navigator.goBack();
    },
    replace<Name extends RouteName>(name: Name, params?: RouteParams[Name]): void {
      goIfReady(StackActions.replace(name, params));
    },
    pop(count = 1): void {
      goIfReady(StackActions.pop(count));
    },
    popToTop(): void {
      goIfReady(StackActions.popToTop());
    },
    dispatch: goIfReady,

    getCurrentRoute: () => getReadyNavigator()?.getCurrentRoute()?.name,
    getCurrentParams: () => getReadyNavigator()?.getCurrentRoute()?.params,
    getState: () => getReadyNavigator()?.getRootState(),

    /** Returns what ends the listening. */
    addListener(onStateChange: () => void): () => void {
      // Without a container the returned function does nothing and no listening starts later, so
      // call this only after setNavigationRef.
      return holder?.current?.addListener("state", onStateChange) ?? (() => {});
    },
  };
}
