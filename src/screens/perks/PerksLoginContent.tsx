/*
 * Invites a guest to sign in or to create an account. Both buttons go through openLoginFlow, which
 * tracks the click and opens the login flow at the matching screen, with this tab as the landing
 * screen. The feature flags decide whether the rate of earning is shown, and which one.
 */
import { observer } from "mobx-react-lite";
import { View } from "react-native";
import { Button } from "@/components/ui/Button";
import { ButtonGroup } from "@/components/ui/ButtonGroup";
import { HandwritingHeader } from "@/components/ui/HandwritingHeader";
import { Text } from "@/components/ui/Text";
import { ANALYTICS_EVENTS, NAVIGATION } from "@/constants";
import type { ScreenProps } from "@/navigation/routes";
import { analytics } from "@/services/analytics";
import { useRootStore } from "@/stores/RootStoreContext";

/**
 * The keys serve twice: they pick the event to track and are passed on as the login flow's initial
 * screen. A renamed key therefore changes the navigation too.
 */
const CLICK_EVENTS = {
  AccountSignIn: ANALYTICS_EVENTS.USER_SIGN_IN_CLICKED,
  AccountCreate: ANALYTICS_EVENTS.USER_SIGN_UP_CLICKED,
};

/** Tells a guest what they would get as a member. */
export const PerksLoginContent = observer(function PerksLoginContent({
  navigation,
}: Pick<ScreenProps<"Perks">, "navigation">) {
  // Until the flags have come, the sentence about points is left out, since a rate shown too early
  // could be wrong: one point for every $10 with whole dollar points, otherwise for every $1.
  const { hasFeatureFlags, hasWholeDollarPoints } = useRootStore().FeatureFlagStore;

  function openLoginFlow(initialScreen: keyof typeof CLICK_EVENTS): void {
    analytics.track(CLICK_EVENTS[initialScreen], { location: "Perks Login" });
    navigation.navigate(NAVIGATION.LOGIN_FLOW, { landingScreen: NAVIGATION.PERKS, initialScreen });
  }

  // In the markup below, the dollar sign before the braces is plain text, so the rate reads "$10"
  // or "$1".
  return (
    <View className="container gap-5 py-8">
      <HandwritingHeader className="">Join Zesta-Perks</HandwritingHeader>
      <View className="gap-2">
        <Text className="text-center text-lg font-semibold">Love Ardel's? Love Freebies?</Text>
        <Text className="text-center text-base">
          Sign up for monthly food offers, VIP events, free chips sign-on bonus, and a free birthday meal*.
        </Text>
        {hasFeatureFlags && (
          <Text className="text-center text-base">
            Plus, receive 1 point for every ${hasWholeDollarPoints ? 10 : 1} you spend on food.
          </Text>
        )}
      </View>
      <ButtonGroup spacing="small">
        <Button fullWidth onPress={() => openLoginFlow("AccountSignIn")}>
          Sign in
        </Button>
        <Button fullWidth onPress={() => openLoginFlow("AccountCreate")} variant="tertiary">
          Create an account
        </Button>
      </ButtonGroup>
    </View>
  );
});
