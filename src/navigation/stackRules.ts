import type { NavigationAction, NavigationState, Router } from "@react-navigation/native";
import { isWaiting, keepWaiting } from "./waitingMoves";

type NavigateTarget = { name?: string; params?: object; path?: string };

/** Their sender was the top of its own stack. The stacks around that one don't know it, and take its word. */
const checkedGoBacks = new WeakSet<NavigationAction>();

/**
 * Where our stacks differ from the library's:
 * - Going to a route that is open closes what lies above it, instead of opening it a second time. Where it is in front
 *   already and gets nothing new, all stays as it is: each press on a tab names that tab's first screen, and the library
 *   would draw all navigators once more for it.
 * - Only the screen on top can go back. One that slides away still takes presses, and its second `goBack` would close
 *   the screen under it. To leave from under another screen, there is `closeOwnRoute`.
 */
export function stackRules<State extends NavigationState, Action extends NavigationAction>(
  router: Router<State, Action>,
): Partial<Router<State, Action>> {
  return {
    getStateForAction(state, action, options) {
      if (action.type === "GO_BACK" && action.source && !checkedGoBacks.has(action)) {
        if (action.source !== state.routes[state.index]?.key) return state;
        checkedGoBacks.add(action);
      }
      if (action.type !== "NAVIGATE") return router.getStateForAction(state, action, options);
      if (isThereAlready(state, action)) return state;
      const { params, ...payload }: NavigateTarget = action.payload ?? {};
      // What lies in the route only moves for an object that it hasn't had before.
      const returning = { ...payload, pop: true, ...(params && { params: { ...params } }) };
      return router.getStateForAction(state, { ...action, payload: returning }, options);
    },
  };
}

function isThereAlready({ routes, index }: NavigationState, { payload }: NavigationAction): boolean {
  const front = routes[index];
  const { name, params, path }: NavigateTarget = payload ?? {};
  return front?.name === name && !front?.params && !params && !path;
}

/**
 * The rules of the stacks that make up the app, which a message or a link can reach. In these no screen is taken from
 * under the user's eyes: see `keepWaiting`. What runs inside a sheet leads nowhere else.
 */
export function appStackRules<State extends NavigationState, Action extends NavigationAction>(
  router: Router<State, Action>,
): Partial<Router<State, Action>> {
  const rules = { ...router, ...stackRules(router) };
  return {
    getStateForAction: (state, action, options) =>
      keepWaiting(action) ? state : rules.getStateForAction(state, action, options),
    // Else the stack would come to the front without having moved.
    shouldActionChangeFocus: (action) => !isWaiting(action) && router.shouldActionChangeFocus(action),
  };
}
