import { type NavigationProp, useNavigation } from "@react-navigation/native";
import { ANALYTICS_EVENTS, NAVIGATION } from "@/constants";
import type { RouteParams } from "@/navigation/routes";
import { analytics } from "@/services/analytics";
import { Pressable } from "./Pressable";
import { Text } from "./Text";

type PointsSignInLinkProps = {
  /** Without it, the link opens the sign-in, which ends at the menu. */
  onPress?: (() => void) | null;
  testID?: string;
};

/** Fills the row in which a member would see their points. */
export function PointsSignInLink({ onPress, testID }: PointsSignInLinkProps) {
  const navigation = useNavigation<NavigationProp<RouteParams>>();

  function openSignIn(): void {
    analytics.track(ANALYTICS_EVENTS.USER_SIGN_IN_CLICKED, { location: "Menu Points Banner" });
    navigation.navigate(NAVIGATION.LOGIN_FLOW, {
      landingScreen: NAVIGATION.MENU,
      initialScreen: "AccountSignIn",
    });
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
}
