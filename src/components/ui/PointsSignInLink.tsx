/*
 * Draws either a link to sign in or a line of text about the points, as the MemberStore tells it.
 * While the store is awaited the text wins, and a failed load changes its wording. Otherwise a
 * press runs the caller's handler or, without one, tracks the click and opens the login flow.
 */
import { type NavigationProp, useNavigation } from "@react-navigation/native";
import { observer } from "mobx-react-lite";
import { ANALYTICS_EVENTS, NAVIGATION } from "@/constants";
import type { RouteParams } from "@/navigation/routes";
import { analytics } from "@/services/analytics";
import { useRootStore } from "@/stores/RootStoreContext";
import { Pressable } from "./Pressable";
import { Text } from "./Text";

type PointsSignInLinkProps = {
  /** Without it, the link opens the sign-in, which ends at the menu. */
  onPress?: (() => void) | null;
  testID?: string;
};

/** Fills the row in which a member sees their points, as soon as they have come. */
export const PointsSignInLink = observer(function PointsSignInLink({
  onPress,
  testID,
}: PointsSignInLinkProps) {
  const { MemberStore } = useRootStore();
  const navigation = useNavigation<NavigationProp<RouteParams>>();

  // Runs only where `onPress` is null or missing, so a caller with its own handler does its own
  // tracking and navigation.
  function openSignIn(): void {
    analytics.track(ANALYTICS_EVENTS.USER_SIGN_IN_CLICKED, { location: "Menu Points Banner" });
    navigation.navigate(NAVIGATION.LOGIN_FLOW, {
      landingScreen: NAVIGATION.MENU,
      initialScreen: "AccountSignIn",
    });
  }

  // The failure is looked at only in here: with `isAwaited` false the link is shown, whatever
  // `hasFailedToLoad` says.
  if (MemberStore.isAwaited) {
    const text = MemberStore.hasFailedToLoad ? "We couldn't load your points" : "Loading your points";
    return <Text className="flex-1 text-sm">{text}</Text>;
  }
  return (
    <Pressable
      accessibilityRole="link"
      className="flex-1"
      hitSlop={10}
      onPress={onPress ?? openSignIn}
      testID={testID}
    >
      <Text className="text-sm">
        <Text className="underline">Sign in</Text> to redeem your Zesta-Perks
      </Text>
    </Pressable>
  );
});
