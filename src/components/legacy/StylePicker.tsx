/*
 * Puts a title row above an InputList and picks the component for each row. The word Required
 * appears when the field is required, even without a title, and hasError does no more than turn
 * that word red. The list's own props are spread last, so a renderItem or hideDivider among them
 * replaces the one set here.
 */
import { Box, type BoxProps } from "./Box";
import {
  InputList,
  InputListItem,
  InputListItemWithImage,
  InputListItemWithText,
  type InputListProps,
  type InputListRow,
} from "./inputList";
import { Body, Subheading } from "./typography";

export type StylePickerProps = InputListProps &
  Pick<BoxProps, "pt" | "pb" | "px"> & { title?: string; required?: boolean; hasError?: boolean };

/** The older list to choose from, under its title. */
export function StylePicker({
  title,
  required = false,
  hasError = false,
  pt = "30px",
  pb = "18px",
  px = "18px",
  ...list
}: StylePickerProps) {
  return (
    <Box pb={pb} pt={pt} px={px}>
      {(!!title || required) && (
        <Box alignItems="center" flexDirection="row" justifyContent="space-between" mb="6px">
          <Subheading accessibilityRole={title ? "header" : "none"} style={{ flex: 1 }} variant={3}>
            {title}
          </Subheading>
          {required && (
            <Body color={hasError ? "red300" : "grey70"} ml={1} variant={5}>
              Required
            </Body>
          )}
        </Box>
      )}
      <InputList hideDivider renderItem={renderRow} {...list} />
    </Box>
  );
}

/**
 * An image wins over text: a row with both is drawn with its image, and its text is dropped.
 */
function renderRow({ image, text, ...row }: InputListRow) {
  if (image) return <InputListItemWithImage {...row} image={image} />;
  return text ? <InputListItemWithText {...row} text={text} /> : <InputListItem {...row} />;
}
