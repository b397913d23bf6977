import { useIsFocused } from "@react-navigation/native";
import { observer } from "mobx-react-lite";
import { View } from "react-native";
import { BackButton, Body, InfoButton, Screen } from "@/components/legacy";
import { SignInInstead } from "@/components/loyalty/SignInInstead";
import { NAVIGATION, SPIN_TO_WIN_INFO_URL } from "@/constants";
import type { ScreenProps } from "@/navigation/routes";
import { openWebSite } from "@/services/links";
import { useRootStore } from "@/stores/RootStoreContext";
import { SpinToWinSpinner } from "./SpinToWinSpinner";

export const SpinToWin = observer(function SpinToWin({ navigation, route }: ScreenProps<"SpinToWin">) {
  const { MemberStore } = useRootStore();
  const isFocused = useIsFocused();

  // A prize that lies over the wheel stays when the session ends.
  if (!MemberStore.isSignedIn && isFocused) return <SignInInstead landingScreen={NAVIGATION.SPIN_TO_WIN} />;
  return (
    <Screen backgroundColor="background" edges={["right", "top", "left"]}>
      <View className="flex-1 overflow-hidden">
        <View className="z-10 h-[70px] flex-row items-center justify-between px-[18px] pb-3">
          <BackButton redirectTo={navigation.goBack} />
          <Body accessibilityRole="header">Spin to win</Body>
          <InfoButton background="transparent" redirectTo={() => openWebSite(SPIN_TO_WIN_INFO_URL)} />
        </View>
        <SpinToWinSpinner navigation={navigation} route={route} />
      </View>
    </Screen>
  );
});
