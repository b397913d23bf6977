import { useEffect } from "react";
import { useFormContext, useFormState } from "react-hook-form";
import { useFormActions } from "./FormActionsContext";

/** Scrolls once for each submit that ends with errors, when their messages have been drawn. Every `Form` has one. */
export function ScrollToFirstError() {
  const { fields } = useFormActions();
  const { getFieldState } = useFormContext();
  const { submitCount, isSubmitting } = useFormState();

  useEffect(() => {
    if (submitCount === 0 || isSubmitting) return;
    fields
      .list()
      .find(({ name }) => getFieldState(name).invalid)
      ?.reveal();
  }, [submitCount, isSubmitting, fields, getFieldState]);

  return null;
}
