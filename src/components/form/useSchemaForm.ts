import { useLayoutEffect, useRef, useState } from "react";
import {
  type DefaultValues,
  type FieldErrors,
  type FieldValues,
  set,
  type UseFormReturn,
  useForm,
} from "react-hook-form";
import { Keyboard } from "react-native";
import type { Schema, SchemaDescription, SchemaObjectDescription } from "yup";
import { getFieldErrors } from "@/schemas/getFieldErrors";
import type { TextKind } from "@/schemas/rules";
import { FieldRegistry } from "./FieldRegistry";

type SchemaFormOptions<Values, Valid> = {
  schema: Schema<Valid>;
  /** What the schema's rules read with a "$". */
  context?: object;
  /** Every field, in the order of the screen: Enter and the scroll to the first error follow it. Read once. */
  initialValues: Values & DefaultValues<Values>;
  /** Gets the values as they were typed. No other submit starts until it has settled. */
  onSubmit: (values: Values & Valid) => unknown;
};

export type FormActions = {
  /** Shows every error and scrolls to the first, or else calls `onSubmit`. */
  submit: () => Promise<void>;
  /**
   * A message about the whole form, which goes when a field is changed or left. It's a refusal of the values, unless
   * they can be sent again as they are.
   */
  setFormError: (message: string, options?: { canRetry: boolean }) => void;
  clearFormError: () => void;
  /** What the schema says of the field's text. */
  getTextKind: (name: string) => TextKind | undefined;
  fields: FieldRegistry;
};

export type SchemaForm<Values extends FieldValues, Valid> = UseFormReturn<Values, unknown, Values & Valid> &
  FormActions;

/** Makes the state for a `Form`. Typing doesn't redraw the component that calls it. */
export function useSchemaForm<Values extends FieldValues, Valid>({
  schema,
  context,
  initialValues,
  onSubmit,
}: SchemaFormOptions<Values, Valid>): SchemaForm<Values, Valid> {
  const form = useForm<Values, unknown, Values & Valid>({
    defaultValues: initialValues,
    mode: "onTouched",
    shouldFocusError: false,
    resolver(values) {
      if (schema.isValidSync(values, { context })) return { values, errors: {} };
      const errors: FieldErrors<Values> = {};
      for (const [path, message] of Object.entries(getFieldErrors(schema, values, context))) {
        set(errors, path, { type: "schema", message });
      }
      return { values: {}, errors };
    },
  });

  const latestOnSubmit = useRef(onSubmit);
  useLayoutEffect(() => {
    latestOnSubmit.current = onSubmit;
  });

  const [actions] = useState((): FormActions => {
    const fields = new FieldRegistry(Object.keys(initialValues));
    const { fields: rules = {} }: Partial<SchemaObjectDescription> = schema.describe();
    // The form's own flag reaches a button a draw later: too late for a double tap, and Enter asks no button.
    let isSubmitting = false;
    let hasFormError = false;

    async function clearFormError() {
      if (!hasFormError) return;
      hasFormError = false;
      // `clearErrors` would take the message away too, but go on counting the form as invalid.
      await form.trigger();
    }

    return {
      fields,
      setFormError(message, { canRetry } = { canRetry: false }) {
        hasFormError = true;
        form.setError("root", { type: canRetry ? "failure" : "refusal", message });
      },
      clearFormError,
      getTextKind(name) {
        const { meta }: Partial<SchemaDescription> = rules[name] ?? {};
        return meta?.kind;
      },
      async submit() {
        if (isSubmitting) return;
        isSubmitting = true;
        try {
          // Neither Enter nor a tap on a phone leaves the field that is being typed in.
          for (const field of fields.list()) field.complete?.();
          await clearFormError();
          await form.handleSubmit((values) => {
            Keyboard.dismiss();
            return latestOnSubmit.current(values);
          })();
        } finally {
          isSubmitting = false;
        }
      },
    };
  });

  return { ...form, ...actions };
}
