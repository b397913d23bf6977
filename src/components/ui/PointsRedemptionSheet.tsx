import type { Ref } from "react";
import { View } from "react-native";
import { icons } from "./icons";
import { ModalSheetTextInput } from "./ModalSheet/ModalSheetTextInput";
import type { SheetHandle } from "./ModalSheet/PresentedSheet";
import { PointsEditSection } from "./PointsEditSection";
import type { PointsQuantityPickerProps } from "./PointsQuantityPicker";
import { PopupSheet } from "./PopupSheet";

type PointsRedemptionSheetProps = Omit<PointsQuantityPickerProps, "step" | "TextInputComponent"> & {
  onApply: () => void;
  onDismiss?: () => void;
  ref?: Ref<SheetHandle>;
};

/** The cart's popup for the amount to pay in points. However it closes, a typed amount is reported first. */
export function PointsRedemptionSheet({
  onApply,
  onDismiss,
  testID,
  ref,
  ...picker
}: PointsRedemptionSheetProps) {
  return (
    <PopupSheet onDismiss={onDismiss} ref={ref} testID={testID}>
      <View className="container gap-2">
        <View className="items-center">
          <icons.duredorivuLogo height={48} width={64} />
        </View>
        <PointsEditSection
          onConfirm={onApply}
          TextInputComponent={ModalSheetTextInput}
          testID={testID && `${testID}-edit-section`}
          {...picker}
        />
      </View>
    </PopupSheet>
  );
}
