import { View } from "react-native";
import { POINTS_PER_DOLLAR } from "@/constants";
import { formatPointsDisplay } from "@/formatters";
import { Button } from "./Button";
import { PointsQuantityPicker, type PointsQuantityPickerProps } from "./PointsQuantityPicker";
import { Text } from "./Text";

type PointsEditSectionProps = Omit<PointsQuantityPickerProps, "step"> & { onConfirm?: () => void };

export function PointsEditSection({ onConfirm, testID, ...picker }: PointsEditSectionProps) {
  return (
    <View className="items-center gap-3" testID={testID}>
      <View className="gap-1">
        <Text className="text-center text-base font-semibold">How much do you want to pay in points?</Text>
        <Text
          className="text-center text-lg font-bold text-customer-rewards-3"
          testID={testID && `${testID}-points`}
        >
          {`${formatPointsDisplay(picker.amount * POINTS_PER_DOLLAR)} pts`}
        </Text>
      </View>
      <PointsQuantityPicker testID={testID && `${testID}-picker`} {...picker} />
      {onConfirm && (
        <Button fullWidth onPress={onConfirm} testID={testID && `${testID}-confirm`} variant="secondary">
          Let's do this!
        </Button>
      )}
    </View>
  );
}
