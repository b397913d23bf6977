import { View } from "react-native";
import { Screen } from "@/components/legacy/Screen";
import { useUserAttributeCheck } from "@/components/ui/useUserAttributeCheck";
import { NAVIGATION } from "@/constants";
import type { ScreenProps } from "@/navigation/routes";
import { HomeSheet } from "./HomeSheet";
import { useDevicePosition } from "./useDevicePosition";
import { useMemberContent } from "./useMemberContent";

/** The first tab. It lives as long as the app, so it also keeps the position and a member's content loaded. */
export function Home({ navigation }: ScreenProps<"Home">) {
  useUserAttributeCheck({ navigation, landingScreen: NAVIGATION.HOME });
  useDevicePosition();
  useMemberContent();

  return (
    <View className="flex-1 bg-black" testID="HOME_VIEW">
      <Screen edges={["top"]} statusBarBackgroundColour="transparent">
        <HomeSheet navigation={navigation} />
      </Screen>
    </View>
  );
}
