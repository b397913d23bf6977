import { useFormState } from "react-hook-form";
import { useFormActions } from "./FormActionsContext";

/** What a form's button and its general message need. Call it in a small component of their own, inside the `Form`. */
export function useSubmitState() {
  const { submit } = useFormActions();
  const { isSubmitting, isValid, isDirty, errors } = useFormState();
  const { message: formError, type } = errors.root ?? {};
  const isRefused = type === "refusal";
  // The form's library takes any general message for an error in the values. They were in order when they were sent.
  return { submit, isSubmitting, isValid: formError ? !isRefused : isValid, isDirty, formError, isRefused };
}
