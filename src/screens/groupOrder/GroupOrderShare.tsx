import { observer } from "mobx-react-lite";
import { View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { Button, ChevronPattern, getFooterSpacerHeight, ModalSheetScrollView } from "@/components/ui";
import { NAVIGATION } from "@/constants";
import { GoBack } from "@/navigation/GoBack";
import type { ScreenProps } from "@/navigation/routes";
import { useRootStore } from "@/stores/RootStoreContext";
import { GroupInvitation } from "./GroupInvitation";
import { GroupOrderPage } from "./GroupOrderPage";

/** The older invitation, as a page. */
export const GroupOrderShare = observer(function GroupOrderShare({
  navigation,
  route,
}: ScreenProps<"GroupOrderShare">) {
  const { group } = useRootStore().GroupOrderStore;
  const footerHeight = getFooterSpacerHeight(useSafeAreaInsets().bottom, { extraGap: 16 });
  if (!group) return <GoBack />;

  function handleClose(): void {
    const followsSetup = route.params?.previousRoute === NAVIGATION.GROUP_ORDER_TYPE_MODAL;
    if (followsSetup) navigation.navigate("Main", { screen: NAVIGATION.HOME_TAB });
    else navigation.goBack();
  }

  return (
    <GroupOrderPage
      closeLabel="Close"
      footer={
        <Button fullWidth onPress={() => navigation.navigate("Main", { screen: NAVIGATION.MENU_TAB })}>
          Invite group
        </Button>
      }
      onClose={handleClose}
    >
      <ModalSheetScrollView>
        <GroupInvitation title={group.name} />
        <View className="grow" style={{ minHeight: footerHeight }} />
        <ChevronPattern />
      </ModalSheetScrollView>
    </GroupOrderPage>
  );
});
