import { CommonActions } from "@react-navigation/native";
import { NAVIGATION } from "@/constants";
import type { Landing } from "@/navigation/routes";
import { useRootStore } from "@/stores/RootStoreContext";
import { closeRoutes } from "./closeRoutes";
import { useLoginFlowContext } from "./LoginFlowContext";

/** Where the member is heading, and the way there. A screen's own parameters come before the flow's. */
export function useLanding(params: Landing | undefined) {
  const { MemberStore } = useRootStore();
  const { onClose, parentNavigation, ...flow } = useLoginFlowContext();
  const landing = {
    landingScreen: params?.landingScreen || flow.landingScreen || NAVIGATION.HOME,
    landingParams: params?.landingParams ?? flow.landingParams,
  };

  /** Ends a successful sign-in. Several screens of a flow may call it: only the first call counts. */
  function land(): void {
    if (!parentNavigation?.getState().routes.some(({ name }) => name === NAVIGATION.LOGIN_FLOW)) return;
    onClose();
    // No way back shall lead a member to the question whether they are one.
    closeRoutes(parentNavigation, NAVIGATION.LOGIN);
    const prompt = MemberStore.profile?.mobile
      ? NAVIGATION.PUSH_NOTIFICATION_MODAL
      : NAVIGATION.ACCOUNT_UPDATE_DETAILS;
    parentNavigation.dispatch(CommonActions.navigate(prompt, landing));
  }

  return { landing, land };
}
