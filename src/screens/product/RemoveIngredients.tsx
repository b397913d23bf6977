/*
 * Lists the ingredients that can be taken out of the product, as one choice drawn by `ChoiceList`.
 * No `onChange` is passed, so each press goes straight to `ProductDetailsState`, and leaving by
 * either button keeps it.
 */
import { observer } from "mobx-react-lite";
import { ActionButton, ActionButtonTray } from "@/components/legacy";
import { GoBack } from "@/navigation/GoBack";
import type { ScreenProps } from "@/navigation/routes";
import { useRootStore } from "@/stores/RootStoreContext";
import { CustomisationScreen } from "./CustomisationScreen";
import { ChoiceList } from "./pickers/ChoiceList";
import { getListKind } from "./pickers/getListKind";

/** Every change holds at once: confirming only goes back. */
export const RemoveIngredients = observer(function RemoveIngredients({
  navigation,
}: ScreenProps<"RemoveIngredients">) {
  // Undefined without a product as well as for a product without such a choice; both lead back.
  const choice = useRootStore().ProductDetailsState.product?.removeChoice;

  if (!choice) return <GoBack />;
  return (
    <CustomisationScreen
      footer={
        <ActionButtonTray actionButton={<ActionButton onPress={navigation.goBack} title="Confirm" />} />
      }
      onBackPress={navigation.goBack}
      title="Remove items from your meal"
    >
      <ChoiceList choice={choice} pt={0} type={getListKind(choice)} />
    </CustomisationScreen>
  );
});
