/*
 * Chooses between two basting pickers and feeds both from the same props. The mixed one takes them
 * unchanged; for the single one the options are mapped to its rows, where a disabled option stays
 * pressable while it is selected, so it isn't locked in.
 */
import { observer } from "mobx-react-lite";
import { View } from "react-native";
import { BastingPicker } from "@/components/ui";
import { useFeature } from "@/stores/flags/useFeature";
import type { ChoiceViewProps } from "./ChoiceViewProps";
import { MixedBastingChoiceType } from "./MixedBastingChoiceType";

export const BastingChoiceType = observer(function BastingChoiceType(props: ChoiceViewProps) {
  const { choice, selectedOptions, onChange } = props;
  // Mixing needs the feature as well as a limit above 1.
  const canMix = useFeature("mixed-basting") && choice.maximumOptionLimit > 1;
  return (
    <View className="container">
      {canMix ? (
        <MixedBastingChoiceType {...props} testID="mixed-basting-picker" />
      ) : (
        <BastingPicker
          onSelect={onChange}
          options={choice.optionsForPicker.map(({ label, value, disabled, obstacle }) => ({
            label,
            value,
            disabled: disabled && !selectedOptions.includes(value),
            subtitle: obstacle,
          }))}
          selectedValue={selectedOptions}
          showPlainSeparator={false}
          testID="single-basting-picker"
        />
      )}
    </View>
  );
});
