/*
 * Runs a native stack of account screens inside one screen of the root stack, under a header that
 * stays in place while they change. State changes of the inner stack set the focused route name,
 * which picks the header's title. The back button steps through the inner stack first and closes
 * the flow once nothing is left there. A context hands the root navigation, the landing target and
 * the password ref to the screens inside, so they can move the app and not just the inner stack.
 */
import { type NavigationState, useNavigationContainerRef } from "@react-navigation/native";
import { createNativeStackNavigator } from "@react-navigation/native-stack";
import { useMemo, useRef, useState } from "react";
import { View } from "react-native";
import { Screen } from "@/components/legacy";
import { NAVIGATION } from "@/constants";
import { InnerNavigationContainer } from "@/navigation/InnerNavigationContainer";
import type { ScreenProps } from "@/navigation/routes";
import { stackRules } from "@/navigation/stackRules";
import { AccountCreateContent } from "./AccountCreateContent";
import { AccountSignInContent } from "./AccountSignInContent";
import { AccountSocialContent } from "./AccountSocialContent";
import { ConfirmSignInContent } from "./ConfirmSignInContent";
import { CreateNewPasswordContent } from "./CreateNewPasswordContent";
import { closeRoutes } from "./closeRoutes";
import { ForgotPasswordContent } from "./ForgotPasswordContent";
import { type FlowParams, SCREEN_NAMES } from "./flowRoutes";
import { LoginFlowContext } from "./LoginFlowContext";
import { LoginFlowHeader } from "./LoginFlowHeader";

/**
 * `satisfies` turns a screen without a title into a type error, while the looser declared type
 * allows a lookup by any route name and makes the caller handle undefined. Both password screens
 * share one title, so the header doesn't fade between them.
 */
const TITLES: Partial<Record<string, string>> = {
  AccountSocial: "Account",
  AccountSignIn: "Sign in",
  AccountCreate: "Create new account",
  ForgotPassword: "Forgot password",
  CreateNewPassword: "Forgot password",
  ConfirmSignIn: "Two-factor authentication",
} satisfies Record<keyof FlowParams, string>;

const Stack = createNativeStackNavigator<FlowParams>();

/** Signing in, creating an account and resetting a password: a stack of its own under one header. */
export function LoginFlow({ navigation, route }: ScreenProps<"LoginFlow">) {
  // The defaults replace undefined alone; the flow may be opened with no params at all.
  const {
    landingScreen = NAVIGATION.HOME,
    landingParams,
    initialScreen = SCREEN_NAMES.ACCOUNT_SOCIAL,
    initialParams,
  } = route.params ?? {};
  const innerNavigation = useNavigationContainerRef();
  // Begins with the screen the stack opens on, so the title is right before any state change has
  // been reported.
  const [focusedScreen, setFocusedScreen] = useState<string>(initialScreen);
  const passwordRef = useRef("");
  // Kept stable, because a new title draws this component again and a fresh object would then draw
  // every consumer of the context again.
  const flow = useMemo(
    () => ({
      // Removes the flow by name, so it closes properly even if another root route has come to lie
      // above it.
      onClose: () => closeRoutes(navigation, NAVIGATION.LOGIN_FLOW),
      parentNavigation: navigation,
      landingScreen,
      landingParams,
      passwordRef,
    }),
    [navigation, landingScreen, landingParams],
  );

  // Two stacks are involved: the inner one takes the step if it can, otherwise the root stack
  // loses the whole flow.
  const handleBack = () => (innerNavigation.canGoBack() ? innerNavigation.goBack() : flow.onClose());
  // The state can be undefined; the title then falls back to that of the social screen.
  const followFocus = (state?: NavigationState) =>
    setFocusedScreen(state?.routes[state.index]?.name ?? SCREEN_NAMES.ACCOUNT_SOCIAL);

  return (
    <Screen backgroundColor="black" edges={[]} statusBarBackgroundColour="transparent">
      <LoginFlowHeader
        onBackPress={handleBack}
        testID="login-flow-header"
        title={TITLES[focusedScreen] ?? "Account"}
      />
      <View className="-mt-6 flex-1 overflow-hidden rounded-t-3xl bg-warm-white-1">
        <LoginFlowContext value={flow}>
          <InnerNavigationContainer onStateChange={followFocus} ref={innerNavigation}>
            <Stack.Navigator
              initialRouteName={initialScreen}
              screenOptions={{ headerShown: false, gestureEnabled: true }}
              UNSTABLE_router={stackRules}
            >
              <Stack.Screen
                component={AccountSocialContent}
                initialParams={initialParams}
                name={SCREEN_NAMES.ACCOUNT_SOCIAL}
              />
              <Stack.Screen component={AccountSignInContent} name={SCREEN_NAMES.ACCOUNT_SIGN_IN} />
              <Stack.Screen component={AccountCreateContent} name={SCREEN_NAMES.ACCOUNT_CREATE} />
              <Stack.Screen component={ForgotPasswordContent} name={SCREEN_NAMES.FORGOT_PASSWORD} />
              <Stack.Screen component={CreateNewPasswordContent} name={SCREEN_NAMES.CREATE_NEW_PASSWORD} />
              <Stack.Screen component={ConfirmSignInContent} name={SCREEN_NAMES.CONFIRM_SIGN_IN} />
            </Stack.Navigator>
          </InnerNavigationContainer>
        </LoginFlowContext>
      </View>
    </Screen>
  );
}
