/*
 * Draws an input's label, ending in " *" when the input is required.
 */
import { Label } from "./typography";

export function InputLabel({ label, required = false }: { label: string; required?: boolean }) {
  return (
    <Label color="greyPrimary" fontWeight="normal" mb={1}>
      {required ? `${label} *` : label}
    </Label>
  );
}
