/*
 * Shows the form's error in a legacy alert and renders nothing while there is none.
 */
import { useSubmitState } from "@/components/form";
import { Alert } from "@/components/legacy";
import { ALERT_TYPES } from "@/constants";

/** Why the form around was refused. */
export function FormAlert() {
  const { formError } = useSubmitState();
  return !!formError && <Alert accessibilityRole="alert" text={formError} type={ALERT_TYPES.ERROR} />;
}
