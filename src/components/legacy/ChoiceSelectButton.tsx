/*
 * Draws an option as a pressable radio row, with its title and extras on the left and its price on
 * the right. The parent owns the selection and passes it in as `selected`, so a press changes
 * nothing here by itself.
 */
import { BADGE_TYPES } from "@/constants";
import { Badge } from "./Badge";
import { Box } from "./Box";
import { TouchableOpacity } from "./TouchableOpacity";
import { Body } from "./typography";

type ChoiceSelectButtonProps = {
  title: string;
  selected: boolean;
  onPress: () => void;
  /**
   * Text that is shown as given. An empty or absent price is left out.
   */
  price?: string;
  kilojoules?: string;
  disabled?: boolean;
  isFreeDelivery?: boolean;
};

/** One of several options, such as a product's size. */
export function ChoiceSelectButton({
  title,
  selected,
  onPress,
  price,
  kilojoules,
  disabled = false,
  isFreeDelivery,
}: ChoiceSelectButtonProps) {
  // Selection shows in the border alone. A disabled option gets the grey border even when
  // selected, though `aria-checked` still reports the selection.
  const enabledBorderColor = selected ? "success600" : "grey200";
  // The inner box takes the free width and wraps, so a long title moves the kilojoules or the
  // badge to another line while the price keeps its place at the end.
  return (
    <Box
      accessibilityRole="radio"
      alignItems="center"
      aria-checked={selected}
      as={TouchableOpacity}
      bg="white"
      borderColor={disabled ? "grey300" : enabledBorderColor}
      borderRadius={2}
      borderWidth={2}
      disabled={disabled}
      flexDirection="row"
      onPress={onPress}
      px="18px"
      py={2}
    >
      <Box alignItems="center" flex={1} flexDirection="row" flexWrap="wrap" style={{ columnGap: 12 }}>
        <Body color={disabled ? "grey500" : null} maxWidth="100%" variant={2}>
          {title}
        </Body>
        {!!kilojoules && (
          <Body color="grey500" variant={2}>
            {kilojoules}
          </Body>
        )}
        {isFreeDelivery && (
          <Badge mt="5px" type={BADGE_TYPES.RED}>
            get free delivery
          </Badge>
        )}
      </Box>
      {!!price && (
        <Body fontWeight="bold" ml={1} variant={2}>
          {price}
        </Body>
      )}
    </Box>
  );
}
