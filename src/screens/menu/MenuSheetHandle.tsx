/*
 * Stacks the notices that apply above the bar of category chips, in a fixed order: stock shortage,
 * holiday surcharge, halal. Each is off unless its flag is set, and the remaining props go to the
 * filter bar unchanged. The height varies with the notices, which is why MenuSheetContent measures
 * the view around it and doesn't rely on a constant.
 */
import { memo, type Ref } from "react";
import { View } from "react-native";
import { Alert } from "@/components/legacy/Alert";
import { MenuFilterBar } from "@/components/ui/MenuFilterBar";
import { HalalAlert } from "./HalalAlert";
import { HolidaySurchargeAlert } from "./HolidaySurchargeAlert";

type MenuSheetHandleProps = {
  ref?: Ref<View>;
  showStockShortageAlert?: boolean;
  showHolidaySurchargeAlert?: boolean;
  showHalalAlert?: boolean;
  stockShortageAlertMessage?: string;
  filters: readonly { id: string; label: string }[];
  /**
   * The id of the lit chip; none is lit while it is undefined.
   */
  selectedFilter?: string;
  onFilterPress(id: string): void;
  /**
   * Left undefined by MenuSheetContent when the dietary preferences feature is off.
   */
  onFilterIconPress?: () => void;
};

/** The top of the menu's sheet: what the guest should know first, and the categories' chips. */
export const MenuSheetHandle = memo(function MenuSheetHandle({
  ref,
  showStockShortageAlert = false,
  showHolidaySurchargeAlert = false,
  showHalalAlert = false,
  stockShortageAlertMessage = "",
  ...filterBar
}: MenuSheetHandleProps) {
  return (
    <View className="overflow-hidden rounded-t-3xl bg-warm-white-2" ref={ref}>
      {showStockShortageAlert && (
        <Alert allowDismissal heading="Well, this is awkward!" text={stockShortageAlertMessage} type="info" />
      )}
      {showHolidaySurchargeAlert && <HolidaySurchargeAlert />}
      {showHalalAlert && <HalalAlert />}
      <MenuFilterBar {...filterBar} showMoreButton={false} />
    </View>
  );
});
