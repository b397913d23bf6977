import { type NavigationProp, useNavigation } from "@react-navigation/native";
import { observer } from "mobx-react-lite";
import { View } from "react-native";
import { InPageMessage } from "@/components/ui/InPageMessage";
import { NAVIGATION } from "@/constants";
import type { RouteName, RouteParams } from "@/navigation/routes";
import { useRootStore } from "@/stores/RootStoreContext";
import { AwaitedProfile } from "../tabs/AwaitedProfile";

type SignInPromptProps = {
  /** Ends the sentence "Sign in to …": "see your points". */
  purpose: string;
  landingScreen: RouteName;
  /** The room around it, for a page that has a margin of its own. */
  className?: string;
};

/** Stands in the place of what only a member has: a push message leads a guest there too. */
export const SignInPrompt = observer(function SignInPrompt({
  purpose,
  landingScreen,
  className = "p-4",
}: SignInPromptProps) {
  const { MemberStore } = useRootStore();
  const navigation = useNavigation<NavigationProp<RouteParams>>();
  if (MemberStore.isAwaited) return <AwaitedProfile className={className} />;
  return (
    <View className={className}>
      <InPageMessage
        body={`Sign in to ${purpose}.`}
        linkText="Sign in"
        onLinkPress={() => navigation.navigate(NAVIGATION.LOGIN_FLOW, { landingScreen })}
        variant="info"
      />
    </View>
  );
});
