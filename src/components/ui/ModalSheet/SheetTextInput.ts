/*
 * Lets the bottom sheet library's text field be styled with `className`.
 */
import { BottomSheetTextInput } from "@gorhom/bottom-sheet";
import { withUniwind } from "uniwind";

export const SheetTextInput = withUniwind(BottomSheetTextInput);
