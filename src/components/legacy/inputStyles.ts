import type { ViewStyle } from "react-native";
import { REM } from "@/constants";
import { colors } from "./theme";

/** The room around a field. */
export const defaultInputContainerStyle = {
  paddingVertical: REM,
  paddingHorizontal: 1.5 * REM,
} satisfies ViewStyle;

/** The box of a field. */
export const defaultInputStyle = {
  minHeight: 45,
  backgroundColor: colors.white,
  borderWidth: 1,
  borderRadius: 2,
  paddingLeft: (REM * 4) / 3,
  ...outline(colors.grey300),
} satisfies ViewStyle;

/** A box's border and shadow tell an error first, then that the field is filled. */
export function getStateOutline(isError: boolean, hasValue: boolean, neutralColor: string = colors.grey300) {
  if (isError) return outline(colors.errorPrimary);
  return outline(hasValue ? colors.successPrimary : neutralColor);
}

function outline(hexColor: string) {
  return { borderColor: hexColor, boxShadow: `0 0 1px ${hexColor}80` };
}
