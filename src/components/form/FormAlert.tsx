/*
 * Draws the form's general message as an error alert, and nothing while `useSubmitState` gives
 * none.
 */
import { Alert } from "@/components/legacy/Alert";
import { ALERT_TYPES } from "@/constants";
import { useSubmitState } from "./useSubmitState";

/** Why the form around was refused. */
export function FormAlert() {
  const { formError } = useSubmitState();
  return !!formError && <Alert accessibilityRole="alert" text={formError} type={ALERT_TYPES.ERROR} />;
}
