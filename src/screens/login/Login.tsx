import { useIsFocused } from "@react-navigation/native";
import { observer } from "mobx-react-lite";
import { useEffect, useState } from "react";
import { Image, ScrollView, StyleSheet, View } from "react-native";
import signInBackground from "@/assets/images/sign-in-background.webp";
import { Screen } from "@/components/legacy";
import { Button, ButtonGroup, ChevronPattern, Text, ThreeLineHighlight } from "@/components/ui";
import { ANALYTICS_EVENTS, NAVIGATION } from "@/constants";
import { useEffectEvent } from "@/hooks/useEffectEvent";
import { useTimeout } from "@/hooks/useTimeout";
import type { ScreenProps } from "@/navigation/routes";
import { analytics } from "@/services/analytics";
import { Auth } from "@/services/auth";
import { useRootStore } from "@/stores/RootStoreContext";
import { closeRoutes } from "./closeRoutes";
import { leaveSignIn } from "./leaveSignIn";

/** How long a guest waits here for a menu that doesn't come. */
const MENU_WAIT_MS = 8000;

type LoginProps = ScreenProps<"Login">;

/** Asks a guest whether they are a member. */
export const Login = observer(function Login({ navigation, route }: LoginProps) {
  const { MemberStore } = useRootStore();
  const landingScreen = route.params?.landingScreen || NAVIGATION.HOME;
  const landing = { landingScreen, landingParams: route.params?.landingParams };
  const land = useEffectEvent(() => leaveSignIn(navigation, MemberStore, landing));

  const isGuest = useGuestCheck(MemberStore.isGuest, () => {
    MemberStore.loadProfile();
    if (route.params?.landingScreen) land();
    else navigation.navigate("Main", { screen: NAVIGATION.HOME_TAB });
  });

  // A sign-in runs on when the guest has come back here from its form.
  const hasSignedIn = useIsFocused() && isGuest && MemberStore.isSignedIn;
  useEffect(() => {
    if (hasSignedIn) land();
  }, [hasSignedIn]);

  function handleSignIn(): void {
    analytics.track(ANALYTICS_EVENTS.USER_SIGN_IN_CLICKED, { Location: "Sign In Splash" });
    navigation.navigate(NAVIGATION.LOGIN_FLOW, landing);
  }

  if (!isGuest) return null;
  return (
    <Screen edges={[]} statusBarBackgroundColour="transparent">
      {/* React Native's own image view: the start has loaded the picture into its cache. */}
      <Image alt="" fadeDuration={0} resizeMode="cover" source={signInBackground} style={styles.background} />
      <View className="absolute inset-0 bg-black/20" />
      <ScrollView contentContainerClassName="grow justify-center p-4">
        <View className="overflow-hidden rounded-2xl bg-warm-white-1">
          <View className="gap-4 px-4 pt-8 pb-6">
            <View accessibilityLabel="Are you a member?" accessibilityRole="header" accessible>
              <ThreeLineHighlight isAnimated={false} lineOverlap={0} lines={["Are you a", "member?"]} />
            </View>
            <Text className="text-center text-base leading-normal-1.5">
              Already a Zesta-Perks member? Sign in to earn points for your order.
            </Text>
            <ButtonGroup className="mt-2" spacing="small">
              <Button fullWidth onPress={handleSignIn}>
                Sign in or create an account
              </Button>
              {landingScreen !== NAVIGATION.JOIN && <BrowseMenuButton navigation={navigation} />}
            </ButtonGroup>
          </View>
          <ChevronPattern />
        </View>
      </ScrollView>
    </Screen>
  );
});

/** Closes the screen as soon as there is a menu to browse, or a failure or long wait that the menu tab shows itself. */
const BrowseMenuButton = observer(function BrowseMenuButton({ navigation }: Pick<LoginProps, "navigation">) {
  const { MenuStore } = useRootStore();
  const [isPressed, setIsPressed] = useState(false);
  const [hasWaited, setHasWaited] = useState(false);
  useTimeout(() => setHasWaited(true), isPressed ? MENU_WAIT_MS : undefined);
  const canLeave =
    isPressed && (!!MenuStore.menu?.categories.length || MenuStore.hasFailedToLoad || hasWaited);

  useEffect(() => {
    if (canLeave) closeRoutes(navigation, NAVIGATION.LOGIN);
  }, [canLeave, navigation]);

  function handlePress(): void {
    analytics.track(ANALYTICS_EVENTS.BROWSE_MENU_CLICKED);
    setIsPressed(true);
  }

  return (
    <Button fullWidth loading={isPressed && !canLeave} onPress={handlePress} variant="tertiary">
      Browse our menu
    </Button>
  );
});

/** Whether nobody is signed in: `isProbable` until the device has told. For a member `onMember` is called instead. */
function useGuestCheck(isProbable: boolean, onMember: () => void): boolean {
  const handleMember = useEffectEvent(onMember);
  const [isGuest, setIsGuest] = useState(isProbable);

  useEffect(() => {
    let isOpen = true;
    Auth.currentAuthenticatedUser().then(
      () => {
        setIsGuest(false);
        if (isOpen) handleMember();
      },
      () => setIsGuest(true),
    );
    return () => {
      isOpen = false;
    };
  }, []);

  return isGuest;
}

// Without a size of its own the picture would take that of its file.
const styles = StyleSheet.create({ background: { position: "absolute", width: "100%", height: "100%" } });
