/*
 * Lets a guest choose between signing in and creating an account, and tracks the choice before
 * navigating to it. The landing from the route only decides the wording: someone bound for a group
 * order reads about joining it, anyone else about earning points.
 */
import { Button, ButtonGroup } from "@/components/ui";
import { ANALYTICS_EVENTS, NAVIGATION } from "@/constants";
import { analytics } from "@/services/analytics";
import { type FlowScreenProps, SCREEN_NAMES } from "./flowRoutes";
import { FlowHeading, FlowText } from "./flowTexts";
import { LoginFlowScrollView } from "./LoginFlowScrollView";
import { useLanding } from "./useLanding";

/**
 * Sent with both events, so that presses on this screen can be told from those elsewhere.
 */
const LOCATION = { location: "Account Social" };

/** The choice between signing in and creating an account. */
export function AccountSocialContent({ navigation, route }: FlowScreenProps<"AccountSocial">) {
  // Only the JOIN landing counts as an invitation; with any other the text falls back to the one
  // about points.
  const isInvited = useLanding(route.params).landing.landingScreen === NAVIGATION.JOIN;

  function handleSignIn(): void {
    analytics.track(ANALYTICS_EVENTS.USER_SIGN_IN_CLICKED, LOCATION);
    navigation.navigate(SCREEN_NAMES.ACCOUNT_SIGN_IN);
  }

  function handleCreate(): void {
    analytics.track(ANALYTICS_EVENTS.USER_SIGN_UP_CLICKED, LOCATION);
    navigation.navigate(SCREEN_NAMES.ACCOUNT_CREATE);
  }

  return (
    <LoginFlowScrollView>
      <FlowHeading>Sign in or create an account</FlowHeading>
      <FlowText>
        Already a Zesta-Perks member?{" "}
        {isInvited ? "Sign in to join the group order." : "Sign in to earn points for your order."}
      </FlowText>
      <ButtonGroup className="mt-2" spacing="small">
        <Button fullWidth onPress={handleSignIn}>
          Sign in
        </Button>
        <Button fullWidth onPress={handleCreate} variant="tertiary">
          Create account
        </Button>
      </ButtonGroup>
    </LoginFlowScrollView>
  );
}
