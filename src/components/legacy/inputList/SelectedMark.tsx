import { icons } from "@/components/ui/icons";
import { colors } from "../theme";

/** The green tick at the end of a row that stands outside an `InputList`. */
export function SelectedMark() {
  return <icons.check fill={colors.successPrimary} height={24} testID="SELECTED" width={24} />;
}
