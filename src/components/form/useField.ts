import { useEffect, useRef } from "react";
import { get, useController } from "react-hook-form";
import type { View } from "react-native";
import { useEffectEvent } from "@/hooks/useEffectEvent";
import type { FieldHandle } from "./FieldRegistry";
import { useFormActions } from "./FormActionsContext";
import { useReveal } from "./useReveal";

type FieldOptions = {
  /** The member of a record whose message is shown: "id". */
  errorKey?: string;
  /** For `useTextField`. */
  input?: Required<Omit<FieldHandle, "reveal">>;
};

/** Binds a control to one field of the form around. Only this field's changes redraw it. */
export function useField<Value>(name: string, { errorKey, input }: FieldOptions = {}) {
  const { fields, clearFormError } = useFormActions();
  const { field, fieldState, formState } = useController({ name });
  const { isTouched } = fieldState;
  const { isSubmitted } = formState;
  const value: Value | undefined = field.value;
  const message: string | undefined = get(fieldState.error, errorKey ? `${errorKey}.message` : "message");

  const viewRef = useRef<View>(null);
  const reveal = useEffectEvent(useReveal(viewRef));
  const focus = useEffectEvent(() => input?.focus());
  const complete = useEffectEvent(() => input?.complete());
  const isInput = !!input;
  useEffect(
    () => fields.add(name, isInput ? { reveal, focus, complete } : { reveal }),
    [fields, name, isInput],
  );

  return {
    value,
    /** There is none until the field has been left or the form submitted. */
    error: isTouched || isSubmitted ? message : undefined,
    /** For the view around the control: it is scrolled to when the field has the first error. */
    viewProps: { ref: viewRef, collapsable: false },
    setValue(newValue: Value): void {
      field.onChange(newValue);
      clearFormError();
    },
    /** The customer has left the field: from now on it shows its error. */
    touch: field.onBlur,
  };
}
