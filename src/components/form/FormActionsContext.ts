/*
 * Carries a form's actions down from `Form` to the hooks under it, and throws where no form stands
 * around.
 */
import { createContext, useContext } from "react";
import type { FormActions } from "./useSchemaForm";

export const FormActionsContext = createContext<FormActions | null>(null);

export function useFormActions(): FormActions {
  const actions = useContext(FormActionsContext);
  if (!actions) throw new Error("A form's fields and buttons must stand in a <Form>");
  return actions;
}
