/*
 * Shows a centred line of text with a link beside it; it holds no state, so clearing the filter
 * and removing the notice are up to the caller.
 */
import { Box } from "../Box";
import { TouchableOpacity } from "../TouchableOpacity";
import { A, Body } from "../typography";

/** Tells why some options can't be chosen. */
export function DietaryFilterNotice({ onClear }: { onClear: () => void }) {
  return (
    <Box alignItems="center" flexDirection="row" flexWrap="wrap" justifyContent="center">
      <Body variant={4}>Showing dietary preferences</Body>
      <Box accessibilityRole="link" as={TouchableOpacity} ml="6px" onPress={onClear} py={1}>
        <A>Clear filter</A>
      </Box>
    </Box>
  );
}
