import { View } from "react-native";
import { BackButton } from "@/components/legacy/BackButton";
import { Screen } from "@/components/legacy/Screen";
import { Icon } from "@/components/ui/Icon";
import { GoBack } from "@/navigation/GoBack";
import type { ScreenProps } from "@/navigation/routes";
import { WebPage } from "./WebPage";

const BUTTON_SIZE = 36;

/** Shows one web address, such as where a courier is, with the partner's logo above it. */
export function WebviewModal({ navigation, route }: ScreenProps<"WebviewModal">) {
  const { url, headerLogo } = route.params ?? {};
  if (!url) return <GoBack />;
  return (
    <Screen edges={["top", "left", "right"]}>
      <View className="mx-4.5 my-3 flex-row items-center justify-between">
        <BackButton height={BUTTON_SIZE} redirectTo={navigation.goBack} width={BUTTON_SIZE} />
        {!!headerLogo && <Icon name={headerLogo} width={64} />}
        <View style={{ width: BUTTON_SIZE }} />
      </View>
      {isWebAddress(url) && <WebPage url={url} />}
    </Screen>
  );
}

/** Any other kind, such as "javascript:", could do in the app whatever the app can. */
function isWebAddress(url: string): boolean {
  return /^https?:\/\//i.test(url);
}
