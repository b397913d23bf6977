import { View } from "react-native";
import { colors } from "@/constants";
import { Icon } from "./Icon";
import type { IconName } from "./icons";
import { Pressable } from "./Pressable";
import { Text } from "./Text";

type CartQuantityStepperProps = {
  quantity: number;
  /** Without them, as while the cart may not be changed, it is grey and takes no presses. */
  onIncrement?: () => void;
  onDecrement?: () => void;
  /** Otherwise the last one shows a bin. */
  alwaysShowMinus?: boolean;
  testID?: string;
};

/** It knows no bounds: what a step down from 1 means is up to its owner. */
export function CartQuantityStepper({
  quantity,
  onIncrement,
  onDecrement,
  alwaysShowMinus = false,
  testID,
}: CartQuantityStepperProps) {
  const showsBin = quantity === 1 && !alwaysShowMinus;
  return (
    <View className="h-[33px] flex-row items-center rounded-full border border-grey-70" testID={testID}>
      <Step
        icon={showsBin ? "trash" : "minus"}
        label={showsBin ? "Remove item" : "Decrease quantity"}
        onPress={onDecrement}
        testID={testID && `${testID}-decrement`}
      />
      <Text
        className="min-w-[33px] text-center text-xs font-semibold"
        testID={testID && `${testID}-quantity`}
      >
        {quantity}
      </Text>
      <Step
        icon="add"
        label="Increase quantity"
        onPress={onIncrement}
        testID={testID && `${testID}-increment`}
      />
    </View>
  );
}

type StepProps = { icon: IconName; label: string; onPress?: () => void; testID?: string };

function Step({ icon, label, onPress, testID }: StepProps) {
  return (
    <Pressable
      accessibilityLabel={label}
      accessibilityRole="button"
      className="size-[33px] items-center justify-center"
      disabled={!onPress}
      hitSlop={8}
      onPress={() => onPress?.()}
      testID={testID}
    >
      <Icon fill={onPress ? undefined : colors.grey30} height={18} name={icon} width={18} />
    </Pressable>
  );
}
