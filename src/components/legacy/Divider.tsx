/*
 * Draws a line as a box's bottom border, so `height` sets the border's width.
 */
import { Box, type BoxProps } from "./Box";

export function Divider({ height = 1, color = "grey100", ...props }: BoxProps) {
  return <Box borderBottomColor={color} borderBottomWidth={height} {...props} />;
}
