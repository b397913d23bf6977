import type { ReactNode } from "react";
import { type FieldValues, FormProvider } from "react-hook-form";
import { FormActionsContext } from "./FormActionsContext";
import { ScrollToFirstError } from "./ScrollToFirstError";
import type { SchemaForm } from "./useSchemaForm";

type FormProps<Values extends FieldValues, Valid> = { form: SchemaForm<Values, Valid>; children: ReactNode };

/** Hands a form to the fields and buttons in it. It draws nothing itself, and may stand around a scroll view or in one. */
export function Form<Values extends FieldValues, Valid>({ form, children }: FormProps<Values, Valid>) {
  return (
    <FormProvider {...form}>
      <FormActionsContext value={form}>
        {children}
        <ScrollToFirstError />
      </FormActionsContext>
    </FormProvider>
  );
}
