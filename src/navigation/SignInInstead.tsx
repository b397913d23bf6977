import { type NavigationProp, useNavigation } from "@react-navigation/native";
import { useEffect } from "react";
import { NAVIGATION } from "@/constants";
import { closeOwnRoute } from "./closeOwnRoute";
import type { RouteName, RouteParams } from "./routes";

/** Stands in for a member's screen while nobody is signed in. The screen goes, so that no way back leads to it empty. */
export function SignInInstead({ landingScreen }: { landingScreen?: RouteName }) {
  const navigation = useNavigation<NavigationProp<RouteParams>>();
  useEffect(() => {
    closeOwnRoute(navigation);
    navigation.navigate(NAVIGATION.LOGIN, landingScreen && { landingScreen });
  }, [landingScreen, navigation]);
  return null;
}
