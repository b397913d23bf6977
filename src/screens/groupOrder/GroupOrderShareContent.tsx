import { observer } from "mobx-react-lite";
import { View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import {
  Button,
  ChevronPattern,
  getFooterSpacerHeight,
  ModalSheetKeyboardSpacer,
  ModalSheetScrollView,
  ModalSheetStickyFooter,
  useModalSheetNavigator,
} from "@/components/ui";
import { useRootStore } from "@/stores/RootStoreContext";
import { GroupInvitation } from "./GroupInvitation";

export const GroupOrderShareContent = observer(function GroupOrderShareContent() {
  const { canLeaveGroup, name } = useRootStore().GroupOrderStore;
  const { onClose, onComplete, onLeaveGroup } = useModalSheetNavigator().callbacks;
  const footerHeight = getFooterSpacerHeight(useSafeAreaInsets().bottom);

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
        <ModalSheetKeyboardSpacer
          baseMinHeight={footerHeight}
          bottomOffset={88}
          decorationHeight={46}
          flexGrow
        />
        <ChevronPattern />
      </ModalSheetScrollView>
      <ModalSheetStickyFooter revealThreshold="always">
        <Button fullWidth onPress={handleClose}>
          Close
        </Button>
      </ModalSheetStickyFooter>
    </>
  );
});
