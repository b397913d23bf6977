import { type ComponentProps, useContext } from "react";
import { TextInput } from "react-native";
import { useModalSheetScrollContext } from "./ModalSheetScrollContext";
import { SheetTextInput } from "./SheetTextInput";
import { SheetTypingContext } from "./SheetTypingContext";
import { useIsInSheet } from "./useIsInSheet";

type ModalSheetTextInputProps = ComponentProps<typeof SheetTextInput> & {
  /** Where the sheet scrolls to when the field gets the focus. */
  scrollOffset?: number;
};

/** The text field for sheets and popups, which make way for its keyboard. */
export function ModalSheetTextInput({
  placeholderTextColor = "#999",
  onFocus,
  scrollOffset,
  ...props
}: ModalSheetTextInputProps) {
  const scroll = useModalSheetScrollContext();
  const reportTyping = useContext(SheetTypingContext);
  const Input = useIsInSheet() ? SheetTextInput : TextInput;

  return (
    <Input
      {...props}
      onFocus={(event) => {
        onFocus?.(event);
        reportTyping?.();
        if (typeof scrollOffset === "number") scroll?.scrollToOffset(scrollOffset);
      }}
      placeholderTextColor={placeholderTextColor}
    />
  );
}
