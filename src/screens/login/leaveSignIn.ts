import { CommonActions } from "@react-navigation/native";
import { NAVIGATION } from "@/constants";
import type { Landing } from "@/navigation/routes";
import type { RootStore } from "@/stores/RootStore";
import { closeRoutes, type RootNavigation } from "./closeRoutes";

/** Takes a member to the prompts that end on the landing screen. No way back leads to the question whether they are one. */
export function leaveSignIn(
  navigation: RootNavigation,
  { profile }: RootStore["MemberStore"],
  landing: Landing,
): void {
  closeRoutes(navigation, NAVIGATION.LOGIN_FLOW, NAVIGATION.LOGIN);
  const prompt = profile?.mobile ? NAVIGATION.PUSH_NOTIFICATION_MODAL : NAVIGATION.ACCOUNT_UPDATE_DETAILS;
  navigation.dispatch(CommonActions.navigate(prompt, landing));
}
