/*
 * Draws a tick box and its label as one row. It keeps no state: the parent passes `checked` and
 * changes it in `onPress`.
 */
import { Icon } from "@/components/ui/Icon";
import { Box } from "./Box";
import { TouchableOpacity } from "./TouchableOpacity";
import { Body } from "./typography";

type CheckboxProps = { label: string; checked: boolean; onPress: () => void };

export function Checkbox({ label, checked, onPress }: CheckboxProps) {
  // The whole row is the touchable, so a press on the label counts too. The label may shrink,
  // which makes a long one wrap inside the row.
  return (
    <Box
      accessibilityLabel={label}
      accessibilityRole="checkbox"
      alignItems="center"
      aria-checked={checked}
      as={TouchableOpacity}
      bg="white"
      flexDirection="row"
      onPress={onPress}
      p="10px"
    >
      <Icon name={checked ? "checkboxChecked" : "checkboxDefault"} />
      <Body color="black" ml="10px" style={{ flexShrink: 1 }} variant={4}>
        {label}
      </Body>
    </Box>
  );
}
