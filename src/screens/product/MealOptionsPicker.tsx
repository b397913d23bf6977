import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { View } from "react-native";
import { Pressable } from "@/components/ui";
import type { Choice, MealPickerRow } from "@/stores/menu/Choice";
import { ChoicePicker } from "./pickers/ChoicePicker";
import { ProductSizePicker } from "./pickers/ProductSizePicker";

type MealOptionsPickerProps = {
  choice: Choice;
  isChoiceInvalid?: boolean;
  selectedOptionIds?: readonly string[];
  onSelectOption: (optionId: string) => void;
  /** Shows the drawer over the screen, or hides it. */
  setDrawerContent: (drawer: ReactNode) => void;
};

/** A meal's sides or its drinks. What comes in several sizes asks which, in a drawer. */
export const MealOptionsPicker = observer(function MealOptionsPicker({
  choice,
  isChoiceInvalid = false,
  selectedOptionIds = [],
  onSelectOption,
  setDrawerContent,
}: MealOptionsPickerProps) {
  function handlePress(pressed: string | string[]): void {
    const group = choice.optionsForMealPicker.find(({ groupName }) => groupName === pressed);
    if (group) {
      setDrawerContent(
        <SizeDrawer
          onClose={() => setDrawerContent(undefined)}
          onSelect={onSelectOption}
          selectedOptionIds={selectedOptionIds}
          sizes={group.otherSizes ?? [group]}
        />,
      );
    } else if (typeof pressed === "string") {
      onSelectOption(pressed);
    }
  }

  return (
    <ChoicePicker
      choice={choice}
      isChoiceInvalid={isChoiceInvalid}
      isMealPicker
      onPress={handlePress}
      selectedOptions={selectedOptionIds}
    />
  );
});

type SizeDrawerProps = {
  sizes: readonly MealPickerRow[];
  selectedOptionIds: readonly string[];
  onSelect: (optionId: string) => void;
  onClose: () => void;
};

function SizeDrawer({ sizes, selectedOptionIds, onSelect, onClose }: SizeDrawerProps) {
  function handleChange(optionId: string): void {
    onClose();
    onSelect(optionId);
  }

  return (
    <View className="absolute inset-0 justify-end">
      <Pressable
        accessibilityLabel="Close sizes"
        accessibilityRole="button"
        activeOpacity={1}
        className="absolute inset-0 bg-black opacity-40"
        onPress={onClose}
      />
      <View className="bg-white">
        <ProductSizePicker
          availableSizes={sizes.map(({ value, label, price, disabled, isEligibleForDeliveryDiscount }) => ({
            id: value,
            size: label,
            prices: { formattedPrice: price ? `+ ${price}` : undefined },
            isAvailable: !disabled,
            isEligibleForDeliveryDiscount,
          }))}
          onBackButtonPress={onClose}
          onChange={handleChange}
          showDisclaimer
          value={selectedOptionIds.find((id) => sizes.some(({ value }) => value === id))}
        />
      </View>
    </View>
  );
}
