/*
 * Shows a group's invitation as a full page, with a way on to the menu. It observes the store, so
 * when the group goes away while the page is open, the page turns into `GoBack`.
 */
import { observer } from "mobx-react-lite";
import { View } from "react-native";
import { Button, ChevronPattern, ModalSheetFooterSpacer, ModalSheetScrollView } from "@/components/ui";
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
  // Has to come before the rest: the title below reads `group.name`, which needs a group.
  if (!group) return <GoBack />;

  function handleClose(): void {
    // The set-up page passes its own name along when it leads here. Going back would then show the
    // filled-in form again, so closing goes to the home tab; from anywhere else it returns to the
    // screen before.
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
        <View className="min-h-8 grow" />
        <ChevronPattern />
        <ModalSheetFooterSpacer />
      </ModalSheetScrollView>
    </GroupOrderPage>
  );
});
