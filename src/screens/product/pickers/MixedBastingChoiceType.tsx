import { observer } from "mobx-react-lite";
import { View } from "react-native";
import { BastingPicker, Text } from "@/components/ui";
import { BASTINGS } from "@/constants";
import { useMarket } from "@/services/market";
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
  const heats = selectedOptions.filter((value) => value !== plain?.value);
  const isFull = heats.length >= limit;
  const rows = optionsForPicker
    .filter((row) => row !== plain)
    .map(({ label, value }) => ({ label, value, disabled: isFull && !heats.includes(value) }));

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
        options={plain ? [...rows, { label: plain.label, value: plain.value }] : rows}
        selectedValue={selectedOptions}
        testID={testID}
      />
    </View>
  );
});

function describeLimit(count: number, limit: number): string {
  return `You selected ${count}/${limit} ${count > 1 ? "options" : "option"}. Deselect an option to change your selection.`;
}
