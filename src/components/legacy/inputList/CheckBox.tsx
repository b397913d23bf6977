/*
 * Draws an 18-point frame, round or square, around whatever mark it is given; selected changes
 * only the colours, so the caller has to pass the tick or dot as children.
 */
import type { ReactNode } from "react";
import { Box } from "../Box";

export const MARKER_SIZE = 18;

type CheckBoxProps = { selected?: boolean; isRadio?: boolean; isBasting?: boolean; children?: ReactNode };

/** The marker at the start of a row. */
export function CheckBox({ selected = false, isRadio, isBasting, children }: CheckBoxProps) {
  return (
    <Box
      alignItems="center"
      bg={selected ? "black" : null}
      borderColor={selected ? "black" : "grey300"}
      borderRadius={isRadio || isBasting ? MARKER_SIZE / 2 : 0}
      borderWidth={1}
      justifyContent="center"
      size={MARKER_SIZE}
    >
      {children}
    </Box>
  );
}
