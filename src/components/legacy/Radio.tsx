/*
 * Draws a circle that gets a darker border and a solid dot when the parent says it is selected.
 */
import { Box, type BoxProps } from "./Box";

type RadioProps = BoxProps & { selected?: boolean; width?: number; height?: number };

/** Only the circle: the row around it takes the press. */
export function Radio({ selected = false, width = 18, height = 18, ...props }: RadioProps) {
  // The dot is 6 smaller than the circle: 18 gives 12, which leaves 3 on each side, border
  // included. A size must therefore stay above 6 for the dot to show.
  return (
    <Box
      accessibilityLabel={selected ? "Selected radio field" : "Unselected radio field"}
      alignItems="center"
      borderColor={selected ? "black" : "grey300"}
      borderRadius={50}
      borderWidth={1}
      height={height}
      justifyContent="center"
      width={width}
      {...props}
    >
      {selected && <Box bg="black" borderRadius={50} height={height - 6} width={width - 6} />}
    </Box>
  );
}
