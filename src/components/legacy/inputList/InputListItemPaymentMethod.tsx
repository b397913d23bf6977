/*
 * Draws one pressable way to pay, with an icon, a label over an optional smaller line, and one
 * thing at the end of the row. The selection, the loading state and the press belong to the
 * caller; the row keeps no state of its own. While it loads, the row is dimmed and a spinner lies
 * over it.
 */
import type { ReactNode } from "react";
import { View } from "react-native";
import { chosenState } from "@/components/ui/chosenState";
import { Icon } from "@/components/ui/Icon";
import { icons } from "@/components/ui/icons";
import { Box } from "../Box";
import { Spinner } from "../Spinner";
import { TouchableOpacity } from "../TouchableOpacity";
import { colors } from "../theme";
import { Body } from "../typography";
import { SelectedMark } from "./SelectedMark";

type InputListItemPaymentMethodProps = {
  label: string;
  subLabel?: string;
  iconName: string;
  /**
   * Shown in bold and given to chosenState whether or not the row is disabled, unlike in
   * InputListItemOrder.
   */
  isSelected: boolean;
  isLast: boolean;
  isDisabled?: boolean;
  isLoading?: boolean;
  /** In place of the children and the tick. */
  showClickThroughArrow?: boolean;
  onPress: () => void;
  /** In place of the tick. */
  children?: ReactNode;
};

/** A row of a list of ways to pay. */
export function InputListItemPaymentMethod({
  label,
  subLabel,
  iconName,
  isSelected,
  isLast,
  isDisabled = false,
  isLoading = false,
  showClickThroughArrow = false,
  onPress,
  children,
}: InputListItemPaymentMethodProps) {
  // The end of the row goes by rank: the arrow, then the children, then the tick of a selected
  // row. The spinner's layer is a later sibling of the touchable, so it covers the whole row.
  return (
    <Box bg="white" borderBottomColor="background" borderBottomWidth={isLast ? 0 : 1}>
      <TouchableOpacity
        accessibilityRole="button"
        aria-busy={isLoading}
        {...chosenState(isSelected)}
        disabled={isDisabled}
        onPress={onPress}
        testID={label}
      >
        <Box alignItems="center" flexDirection="row" opacity={isDisabled || isLoading ? 0.5 : 1} p="18px">
          <Icon name={iconName} />
          <Box flex={1} mx={1}>
            <Body fontWeight={isSelected ? "bold" : undefined} variant={3}>
              {label}
            </Body>
            {!!subLabel && (
              <Body color="greyPrimary" variant={4}>
                {subLabel}
              </Body>
            )}
          </Box>
          {showClickThroughArrow ? (
            <icons.angleRight fill={colors.black} height={24} width={24} />
          ) : (
            (children ?? (isSelected && <SelectedMark />))
          )}
        </Box>
      </TouchableOpacity>
      {isLoading && (
        <View className="absolute inset-0 items-center justify-center bg-white/50">
          <Spinner />
        </View>
      )}
    </Box>
  );
}
