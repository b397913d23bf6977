import { type NavigationProp, useNavigation } from "@react-navigation/native";
import { observer } from "mobx-react-lite";
import { useEffect } from "react";
import { Screen } from "@/components/legacy/Screen";
import { MoreNavigationScreenLayout } from "@/components/ui/MoreNavigationScreenLayout";
import { NAVIGATION } from "@/constants";
import { closeOwnRoute } from "@/navigation/closeOwnRoute";
import type { RouteName, RouteParams } from "@/navigation/routes";
import { useRootStore } from "@/stores/RootStoreContext";
import { AwaitedProfile } from "../tabs/AwaitedProfile";

type SignInInsteadProps = { landingScreen?: RouteName };

/** Stands in for a member's screen while nobody is signed in, or while the member's profile is still to come. */
export const SignInInstead = observer(function SignInInstead({ landingScreen }: SignInInsteadProps) {
  const { MemberStore } = useRootStore();
  const navigation = useNavigation();
  if (!MemberStore.isAwaited) return <Leave landingScreen={landingScreen} />;
  return (
    <Screen edges={["left", "right"]} statusBarBackgroundColour="transparent">
      <MoreNavigationScreenLayout onBack={navigation.goBack} title="Your account">
        <AwaitedProfile className="" />
      </MoreNavigationScreenLayout>
    </Screen>
  );
});

/** The screen goes, so that no way back leads to it empty. */
function Leave({ landingScreen }: SignInInsteadProps) {
  const navigation = useNavigation<NavigationProp<RouteParams>>();
  useEffect(() => {
    closeOwnRoute(navigation);
    navigation.navigate(NAVIGATION.LOGIN, landingScreen && { landingScreen });
  }, [landingScreen, navigation]);
  return null;
}
