/*
 * Draws a row of equal tabs of which the caller decides the selected one. A press only reports a
 * value; the look changes once the caller passes that value back.
 */
import { Fragment } from "react";
import { View } from "react-native";
import { Pressable } from "./Pressable";
import { Text } from "./Text";

type OptionTabSelectProps<Value extends string> = {
  /**
   * The values serve as keys, so they must be unique.
   */
  options: readonly { value: Value; label: string }[];
  /**
   * A plain string, wider than the option values, so a caller may pass one that matches none; then
   * no tab is marked and every press is reported.
   */
  selectedValue: string;
  /** Not called for the tab that is selected already. */
  onSelect: (value: Value) => void;
  testID?: string;
};

export function OptionTabSelect<Value extends string>({
  options,
  selectedValue,
  onSelect,
  testID,
}: OptionTabSelectProps<Value>) {
  return (
    <View
      accessibilityRole="tablist"
      className="flex-row overflow-hidden rounded-lg border border-flame-grill-black"
      testID={testID}
    >
      {options.map(({ value, label }, index) => {
        // Decides the colours, the state told to screen readers and whether a press counts, so
        // these always agree.
        const isSelected = value === selectedValue;
        return (
          <Fragment key={value}>
            {index > 0 && <View className="w-px bg-warm-white-4" />}
            <Pressable
              accessibilityLabel={label}
              accessibilityRole="tab"
              aria-selected={isSelected}
              className={`min-h-[54px] flex-1 justify-center px-1 ${isSelected ? "bg-flame-grill-black" : ""}`}
              onPress={() => isSelected || onSelect(value)}
              testID={testID && `${testID}-${value}`}
            >
              <Text
                className={`text-center text-sm font-bold leading-normal-1.35 ${isSelected ? "text-fresh-white" : ""}`}
              >
                {label}
              </Text>
            </Pressable>
          </Fragment>
        );
      })}
    </View>
  );
}
