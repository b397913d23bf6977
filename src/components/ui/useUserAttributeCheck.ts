import type { NavigationProp } from "@react-navigation/native";
import { reaction } from "mobx";
import { useEffect } from "react";
import { NAVIGATION } from "@/constants";
import type { RouteName, RouteParams } from "@/navigation/routes";
import { useRootStore } from "@/stores/RootStoreContext";

type UserAttributeCheck = {
  /** The screen's own: with a new object at each drawing, each drawing would redirect. */
  navigation: Pick<NavigationProp<RouteParams>, "addListener" | "isFocused" | "navigate">;
  /** Where the member goes once the number is there. */
  landingScreen: RouteName;
};

/** Sends a member whose profile has no mobile number to the screen that asks for it. */
export function useUserAttributeCheck({ navigation, landingScreen }: UserAttributeCheck): void {
  const { MemberStore } = useRootStore();

  useEffect(() => {
    const lacksMobile = () => MemberStore.isSignedIn && !MemberStore.profile?.mobile;
    function check(): void {
      // All tabs are there at once, also under a sign-in: each would put itself in as the landing screen.
      if (lacksMobile() && navigation.isFocused())
        navigation.navigate(NAVIGATION.ACCOUNT_UPDATE_DETAILS, { landingScreen });
    }
    // With the version, a profile that arrives unchanged is checked too.
    const stopWatching = reaction(() => [MemberStore.profileVersion, lacksMobile()], check, {
      fireImmediately: true,
    });
    const stopListening = navigation.addListener("focus", check);
    return () => {
      stopWatching();
      stopListening();
    };
  }, [MemberStore, navigation, landingScreen]);
}
