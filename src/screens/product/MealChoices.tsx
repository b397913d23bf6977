import { observer } from "mobx-react-lite";
import { useEffect, useRef, useState } from "react";
import { View } from "react-native";
import { PopupSheet, type SheetHandle, SizeSelectionSheet } from "@/components/ui";
import type { Choice, MealPickerRow } from "@/stores/menu/Choice";
import { useRootStore } from "@/stores/RootStoreContext";
import { ChoicePicker } from "./pickers/ChoicePicker";
import type { ChoiceAnchors } from "./useChoiceAnchors";

type MealChoicesProps = {
  anchors: ChoiceAnchors;
  /** The titles of the choices to mark. A meal may lack the side that was picked for the item. */
  mistakes: readonly string[];
};

type SizeQuestion = { choiceName: string; sizes: readonly MealPickerRow[]; selectedId?: string };

/** The side and the drink that make the item a meal. What comes in several sizes asks which. */
export const MealChoices = observer(function MealChoices({ anchors, mistakes }: MealChoicesProps) {
  const { ProductDetailsState } = useRootStore();
  const popup = useRef<SheetHandle>(null);
  // It stays while the popup slides away, which would otherwise collapse.
  const [question, setQuestion] = useState<SizeQuestion>();

  useEffect(() => {
    if (question) popup.current?.present();
  }, [question]);

  function handlePress({ name, optionsForMealPicker }: Choice, pressed: string | string[]): void {
    const row = optionsForMealPicker.find(
      ({ groupName, value }) => groupName === pressed || value === pressed,
    );
    if (row?.groupName) {
      const [selectedId] = ProductDetailsState.optionIdsForChoiceName(name);
      setQuestion({ choiceName: name, sizes: row.otherSizes ?? [row], selectedId });
    } else if (typeof pressed === "string") {
      ProductDetailsState.updateChoiceAndMigrate(name, pressed);
    }
  }

  function handleSize(optionId: string): void {
    if (!question) return;
    ProductDetailsState.updateChoiceAndMigrate(question.choiceName, optionId);
    popup.current?.dismiss();
  }

  return (
    <>
      {ProductDetailsState.product?.mealChoices.map((choice) => (
        // The item and its meal name the same choice differently, and the row of sides is to stay where it was scrolled.
        <View collapsable={false} key={choice.canonicalName} ref={anchors.refOf(choice.name)}>
          <ChoicePicker
            choice={choice}
            isChoiceInvalid={mistakes.includes(choice.name)}
            isMealPicker
            onPress={(pressed) => handlePress(choice, pressed)}
          />
        </View>
      ))}
      <PopupSheet onDismiss={() => setQuestion(undefined)} ref={popup} testID="meal-size-popup-sheet">
        <SizeSelectionSheet
          onSelect={handleSize}
          selectedId={question?.selectedId}
          sizes={(question?.sizes ?? []).map(({ value, label, price, disabled, obstacle }) => ({
            id: value,
            label,
            price: price && `+ ${price}`,
            obstacle,
            isAvailable: !disabled || value === question?.selectedId,
          }))}
          testID="meal-size-selection"
        />
      </PopupSheet>
    </>
  );
});
