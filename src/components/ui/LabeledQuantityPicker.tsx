/*
 * Sets a bold label beside a `QuantityPicker`, in a row that wraps when it gets too narrow.
 */
import { View } from "react-native";
import { QuantityPicker, type QuantityPickerProps } from "./QuantityPicker";
import { Text } from "./Text";

type LabeledQuantityPickerProps = QuantityPickerProps & { label: string };

/**
 * The row takes `testID` itself and the picker a derived one: "adults" gives "adults-picker", and
 * none gives none.
 */
export function LabeledQuantityPicker({ label, testID, ...picker }: LabeledQuantityPickerProps) {
  return (
    <View
      className="max-w-full flex-row flex-wrap items-center gap-x-[35px] gap-y-2 self-start"
      testID={testID}
    >
      <Text className="min-w-[90px] text-xl font-bold leading-tight-1.2">{label}</Text>
      <QuantityPicker {...picker} testID={testID && `${testID}-picker`} />
    </View>
  );
}
