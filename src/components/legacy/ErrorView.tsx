/*
 * Shows an error message as plain body text with a margin around it.
 */
import { Box } from "./Box";
import { Body } from "./typography";

export function ErrorView({ message }: { message: string }) {
  return (
    <Box m={1}>
      <Body>{message}</Body>
    </Box>
  );
}
