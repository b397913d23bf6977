/*
 * Centres a white flame on a grey ground; the caller's box properties set its size and can replace
 * the defaults.
 */
import { Icon } from "@/components/ui/Icon";
import { Box, type BoxProps } from "./Box";

/** Stands where a product has no picture. */
export function DefaultImage(props: BoxProps) {
  return (
    <Box alignItems="center" aria-hidden bg="grey100" justifyContent="center" {...props}>
      <Icon fill="white" height="100%" name="flame-filled" style={{ position: "absolute" }} width="20%" />
    </Box>
  );
}
