/*
 * Renders the picker for a choice that takes several heats up to a limit, or the plain basting
 * alone. The selection belongs to the caller: a press works out a whole new list from
 * selectedOptions and hands it to onChange. The same isFull decides the text above, the blocked
 * rows and whether a heat may still be added.
 */
import { observer } from "mobx-react-lite";
import { View } from "react-native";
import { BastingPicker, Text } from "@/components/ui";
import { BASTINGS } from "@/constants";
import { useMarket } from "@/services/market";
import type { PickerRow } from "@/stores/menu/Choice";
import type { ChoiceViewProps } from "./ChoiceViewProps";

/** Several heats on one dish. The plain basting goes with no other. */
export const MixedBastingChoiceType = observer(function MixedBastingChoiceType({
  choice: { maximumOptionLimit: limit, optionsForPicker },
  selectedOptions,
  onChange,
  testID,
}: ChoiceViewProps & { testID?: string }) {
  const plainName = BASTINGS.plain.name[useMarket()];
  const plain = optionsForPicker.find(({ label }) => label === plainName);
  // Without the plain basting, so that it doesn't count towards the limit and goes away once a
  // heat is added: with plain selected, pressing a heat gives a list of just that heat.
  const heats = selectedOptions.filter((value) => value !== plain?.value);
  const isFull = heats.length >= limit;
  // A selected row stays enabled even when it is blocked, or it couldn't be deselected. The limit
  // doesn't block the plain basting, since picking it replaces the heats.
  const rowOf = ({ label, value, disabled, obstacle }: PickerRow) => ({
    label,
    value,
    disabled: !selectedOptions.includes(value) && (disabled || (isFull && value !== plain?.value)),
    subtitle: obstacle,
  });
  const rows = optionsForPicker.filter((row) => row !== plain).map(rowOf);

  function handleSelect(value: string): void {
    if (selectedOptions.includes(value)) onChange(selectedOptions.filter((other) => other !== value));
    else if (value === plain?.value) onChange([value]);
    else if (!isFull) onChange([...heats, value]);
  }

  return (
    <View className="gap-2">
      {/* Room for the longer text, so that the rows stay under the finger. */}
      <Text aria-live="polite" className="min-h-10 text-sm leading-5">
        {isFull ? describeLimit(heats.length, limit) : "Choose your basting, or mix them up."}
      </Text>
      <BastingPicker
        onSelect={handleSelect}
        options={plain ? [...rows, rowOf(plain)] : rows}
        selectedValue={selectedOptions}
        testID={testID}
      />
    </View>
  );
});

function describeLimit(count: number, limit: number): string {
  return `You selected ${count}/${limit} ${count > 1 ? "options" : "option"}. Deselect an option to change your selection.`;
}
