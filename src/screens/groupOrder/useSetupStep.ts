import { StackActions } from "@react-navigation/native";
import { useModalSheetNavigator } from "@/components/ui";
import { type GroupSetup, useGroupSetup } from "./useGroupSetup";

type SetupStepOptions = Pick<Parameters<typeof useGroupSetup>[0], "createGroup">;

/** The form as the first step of a sheet. */
export function useSetupStep({ createGroup }: SetupStepOptions = {}): GroupSetup {
  const { callbacks, getNavigator } = useModalSheetNavigator();
  return useGroupSetup({
    createGroup,
    // With the group open, there is no way back to its set-up.
    onGroupCreated: () => getNavigator()?.dispatch(StackActions.replace("GroupOrderShare")),
    onYouChoose() {
      callbacks.onClose?.();
      callbacks.onShowRecEngine?.();
    },
  });
}
