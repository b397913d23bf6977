/*
 * Draws one radio row of a list: an optional icon, the label over an optional subtitle, and a mark
 * at the end. The caller holds the selection and passes it in, and a press comes back through
 * onPress.
 */
import type { ReactNode } from "react";
import { Box } from "../Box";
import { TouchableOpacity } from "../TouchableOpacity";
import { Body } from "../typography";
import { SelectedMark } from "./SelectedMark";

type InputListItemOrderProps = {
  label: string;
  subtitle?: string;
  icon?: ReactNode;
  selected: boolean;
  isLast: boolean;
  disabled?: boolean;
  onPress: () => void;
  /** In place of the tick. */
  children?: ReactNode;
};

/** A row of a list of order types. */
export function InputListItemOrder({
  label,
  subtitle,
  icon,
  selected,
  isLast,
  disabled = false,
  onPress,
  children,
}: InputListItemOrderProps) {
  // A disabled row is not shown as chosen even when selected is true: it stays grey, without bold
  // or tick, and reads as unchecked.
  const isChosen = selected && !disabled;
  const color = isChosen ? "black" : "greyPrimary";
  // The tick gives way to children unless they are null or undefined; a child of false therefore
  // leaves the end of the row empty.
  return (
    <Box
      accessibilityRole="radio"
      alignItems="center"
      aria-checked={isChosen}
      as={TouchableOpacity}
      borderBottomColor="background"
      borderBottomWidth={isLast ? 0 : 1}
      disabled={disabled}
      flexDirection="row"
      onPress={onPress}
      py="18px"
      testID="RADIO_LIST_ITEM"
    >
      {!!icon && <Box mr={1}>{icon}</Box>}
      <Box flex={1}>
        <Body color={color} fontWeight={isChosen ? "bold" : undefined} variant={3}>
          {label}
        </Body>
        {!!subtitle && (
          <Body color={color} variant={4}>
            {subtitle}
          </Body>
        )}
      </Box>
      {children ?? (isChosen && <SelectedMark />)}
    </Box>
  );
}
