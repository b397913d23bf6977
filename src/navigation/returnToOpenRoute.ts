import type { NavigationAction, NavigationState, Router } from "@react-navigation/native";

/**
 * Lets a stack go back to a route that is open in it, closing what lies above. By itself the library opens such a
 * route a second time.
 */
export function returnToOpenRoute<State extends NavigationState, Action extends NavigationAction>(
  router: Router<State, Action>,
): Partial<Router<State, Action>> {
  return {
    getStateForAction(state, action, options) {
      const returning = { ...action, payload: { ...action.payload, pop: true } };
      return router.getStateForAction(state, action.type === "NAVIGATE" ? returning : action, options);
    },
  };
}
