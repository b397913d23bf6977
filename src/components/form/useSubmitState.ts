import { useFormState } from "react-hook-form";
import { useFormActions } from "./FormActionsContext";

/** What a form's button and its general message need. Call it in a small component of their own, inside the `Form`. */
export function useSubmitState() {
  const { submit } = useFormActions();
  const { isSubmitting, isValid, isDirty, errors } = useFormState();
  const formError = errors.root?.message;
  return { submit, isSubmitting, isValid: isValid && !formError, isDirty, formError };
}
