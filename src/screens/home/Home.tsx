import { View } from "react-native";
import { Screen } from "@/components/legacy/Screen";
import { useUserAttributeCheck } from "@/components/ui/useUserAttributeCheck";
import { NAVIGATION } from "@/constants";
import type { ScreenProps } from "@/navigation/routes";
import { useIsFirstFrameDrawn } from "@/services/firstFrame";
import { HomeSheet } from "./HomeSheet";
import { useDevicePosition } from "./useDevicePosition";
import { useMemberContent } from "./useMemberContent";

/** The first tab. It is there from the start on, but the boot splash covers its first frame. */
export function Home({ navigation }: ScreenProps<"Home">) {
  const isFirstFrameDrawn = useIsFirstFrameDrawn();
  return (
    <View className="flex-1 bg-black" testID="HOME_VIEW">
      {isFirstFrameDrawn && <HomePage navigation={navigation} />}
    </View>
  );
}

/** Lives as long as the app, so it also keeps the position and a member's content loaded. */
function HomePage({ navigation }: Pick<ScreenProps<"Home">, "navigation">) {
  useUserAttributeCheck({ navigation, landingScreen: NAVIGATION.HOME });
  useDevicePosition();
  useMemberContent();

  return (
    <Screen edges={["top"]} statusBarBackgroundColour="transparent">
      <HomeSheet navigation={navigation} />
    </Screen>
  );
}
