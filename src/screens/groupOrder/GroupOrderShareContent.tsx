/*
 * Shows the invitation as a step of a sheet navigator, and offers to leave the group where that is
 * possible. What the buttons do comes from the navigator's callbacks, so the same step serves both
 * `GroupOrderSheet` and `GroupOrderModalContent`.
 */
import { observer } from "mobx-react-lite";
import { View } from "react-native";
import {
  Button,
  ChevronPattern,
  ModalSheetFooterSpacer,
  ModalSheetScrollView,
  ModalSheetStickyFooter,
  useModalSheetNavigator,
} from "@/components/ui";
import { useRootStore } from "@/stores/RootStoreContext";
import { GroupInvitation } from "./GroupInvitation";

export const GroupOrderShareContent = observer(function GroupOrderShareContent() {
  // An empty name falls back to "Group Order" in the title. The leave button needs both the
  // store's consent and a callback from the host sheet.
  const { canLeaveGroup, name } = useRootStore().GroupOrderStore;
  const { onClose, onComplete, onLeaveGroup } = useModalSheetNavigator().callbacks;

  // The footer's button also reports completion, after closing. The floating header of either
  // sheet calls just `onClose`, so closing there doesn't run `onComplete`.
  function handleClose(): void {
    onClose?.();
    onComplete?.();
  }

  return (
    <>
      <ModalSheetScrollView>
        <GroupInvitation title={name || "Group Order"} />
        {canLeaveGroup && onLeaveGroup && (
          <View className="container pt-4">
            <Button fullWidth onPress={onLeaveGroup} variant="tertiary">
              Leave group
            </Button>
          </View>
        )}
        <View className="min-h-8 grow" />
        <ChevronPattern />
        <ModalSheetFooterSpacer />
      </ModalSheetScrollView>
      <ModalSheetStickyFooter revealThreshold="always">
        <Button fullWidth onPress={handleClose}>
          Close
        </Button>
      </ModalSheetStickyFooter>
    </>
  );
});
