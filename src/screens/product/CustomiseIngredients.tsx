import { observer } from "mobx-react-lite";
import { ActionButton, ActionButtonTray } from "@/components/legacy";
import { GoBack } from "@/navigation/GoBack";
import type { ScreenProps } from "@/navigation/routes";
import { useRootStore } from "@/stores/RootStoreContext";
import { CustomisationScreen } from "./CustomisationScreen";
import { ChoiceList } from "./pickers/ChoiceList";
import { getListKind } from "./pickers/getListKind";

/** Extras and removals. Every change holds at once: confirming only goes back. */
export const CustomiseIngredients = observer(function CustomiseIngredients({
  navigation,
}: ScreenProps<"CustomiseIngredients">) {
  const { formattedKilojoules, ingredientChoicePrices, product } = useRootStore().ProductDetailsState;

  if (!product?.ingredientChoices.length) return <GoBack />;
  return (
    <CustomisationScreen
      footer={
        <ActionButtonTray
          actionButton={<ActionButton onPress={navigation.goBack} title="Confirm extras" />}
          kilojoules={formattedKilojoules}
          label="Extras"
          price={`+${ingredientChoicePrices.formattedPrice}`}
        />
      }
      onBackPress={navigation.goBack}
      title="Add or remove items to your meal"
    >
      {product.ingredientChoices.map((choice) => (
        <ChoiceList
          choice={choice}
          key={choice.id}
          showImages
          title={choice.name}
          type={getListKind(choice)}
        />
      ))}
    </CustomisationScreen>
  );
});
