/*
 * Draws a count between a minus and a plus button. The caller owns the count: a press only calls a
 * handler, and the new number has to come back in as `quantity`. The limits disable the buttons
 * but do not clamp the number shown.
 */
import { View } from "react-native";
import { colors } from "@/constants";
import { type Drawing, icons } from "./icons";
import { Pressable } from "./Pressable";
import { Text } from "./Text";

export type QuantityPickerProps = {
  quantity?: number;
  onIncrement: () => void;
  onDecrement: () => void;
  /** Otherwise a bin stands for the press that takes the last one away. */
  alwaysShowMinus?: boolean;
  /**
   * Minus is disabled at this number and below it.
   */
  min?: number;
  /**
   * Plus is disabled at this number and above it. By default there is no upper limit.
   */
  max?: number;
  /**
   * The parts add to it: "sides" gives "sides-decrement", "sides-quantity" and "sides-increment".
   */
  testID?: string;
};

export function QuantityPicker({
  quantity = 0,
  onIncrement,
  onDecrement,
  alwaysShowMinus = false,
  min = 0,
  max = Number.POSITIVE_INFINITY,
  testID,
}: QuantityPickerProps) {
  // With `min` 0, a quantity of 1 shows the bin and 2 the minus. With `min` 1 the press is
  // disabled and removes nothing, so the minus stays.
  const showsBin = !alwaysShowMinus && quantity === 1 && min < 1;
  return (
    <View
      className="flex-row items-center gap-6 self-start rounded-full border border-black bg-warm-white-1 p-2"
      testID={testID}
    >
      <StepButton
        disabled={quantity <= min}
        icon={showsBin ? icons.trash : icons.minus}
        label={showsBin ? "Remove item" : "Decrease quantity"}
        onPress={onDecrement}
        testID={testID && `${testID}-decrement`}
      />
      <Text
        aria-live="polite"
        className="min-w-6 text-center text-lg font-semibold"
        testID={testID && `${testID}-quantity`}
      >
        {quantity}
      </Text>
      <StepButton
        disabled={quantity >= max}
        icon={icons.add}
        label="Increase quantity"
        onPress={onIncrement}
        testID={testID && `${testID}-increment`}
      />
    </View>
  );
}

type StepButtonProps = {
  icon: Drawing;
  label: string;
  disabled: boolean;
  onPress: () => void;
  testID?: string;
};

/**
 * `icon` is renamed because JSX takes a lower-case tag for a built-in element, not a component.
 */
function StepButton({ icon: Sign, label, disabled, onPress, testID }: StepButtonProps) {
  return (
    <Pressable
      accessibilityLabel={label}
      accessibilityRole="button"
      className="size-8 items-center justify-center"
      disabled={disabled}
      hitSlop={8}
      onPress={onPress}
      style={{ opacity: disabled ? 0.3 : 1 }}
      testID={testID}
    >
      <Sign fill={colors.black} height={24} width={24} />
    </Pressable>
  );
}
