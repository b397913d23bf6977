import { when } from "mobx";
import { useEffect } from "react";
import { NAVIGATION } from "@/constants";
import { useEffectEvent } from "@/hooks/useEffectEvent";
import type { Landing } from "@/navigation/routes";
import { useRootStore } from "@/stores/RootStoreContext";
import { useLoginFlowContext } from "./LoginFlowContext";
import { leaveSignIn } from "./leaveSignIn";

/**
 * Where the member is heading, and the way there, which it takes as soon as a profile comes: the screen that signed in may
 * be gone by then. A screen's own parameters come before the flow's.
 */
export function useLanding(params: Landing | undefined) {
  const { MemberStore } = useRootStore();
  const { parentNavigation, ...flow } = useLoginFlowContext();
  const landing = {
    landingScreen: params?.landingScreen || flow.landingScreen || NAVIGATION.HOME,
    landingParams: params?.landingParams ?? flow.landingParams,
  };

  /** Ends a successful sign-in. Several screens of a flow may call it: only the first call counts. */
  function land(): void {
    if (!parentNavigation?.getState().routes.some(({ name }) => name === NAVIGATION.LOGIN_FLOW)) return;
    leaveSignIn(parentNavigation, MemberStore, landing);
  }

  const handleProfile = useEffectEvent(land);
  useEffect(() => when(() => MemberStore.isSignedIn, handleProfile), [MemberStore]);

  return { landing, land };
}
