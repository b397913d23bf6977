import { useRef, useSyncExternalStore } from "react";
import { useFormContext } from "react-hook-form";
import type { TextInput, TextInputProps } from "react-native";
import { INPUT_AUTOCOMPLETE } from "@/constants";
import { fitLength } from "@/formatters";
import { useFormActions } from "./FormActionsContext";
import { tidyText } from "./tidyText";
import { useField } from "./useField";

/** What password managers and the device fill in, by the names that the schemas give their fields. */
const AUTOFILL: Record<string, TextInputProps["autoComplete"]> = {
  email: INPUT_AUTOCOMPLETE.EMAIL,
  guestEmail: INPUT_AUTOCOMPLETE.EMAIL,
  givenName: INPUT_AUTOCOMPLETE.GIVEN_NAME,
  guestGivenName: INPUT_AUTOCOMPLETE.GIVEN_NAME,
  familyName: INPUT_AUTOCOMPLETE.FAMILY_NAME,
  guestFamilyName: INPUT_AUTOCOMPLETE.FAMILY_NAME,
  surname: INPUT_AUTOCOMPLETE.FAMILY_NAME,
  mobile: INPUT_AUTOCOMPLETE.PHONE,
  guestMobile: INPUT_AUTOCOMPLETE.PHONE,
  postcode: INPUT_AUTOCOMPLETE.POSTCODE,
  password: INPUT_AUTOCOMPLETE.PASSWORD,
  newPassword: INPUT_AUTOCOMPLETE.NEW_PASSWORD,
  confirmPassword: INPUT_AUTOCOMPLETE.NEW_PASSWORD,
  code: INPUT_AUTOCOMPLETE.ONE_TIME_CODE,
  cardHolderName: "cc-name",
  creditCardNumber: "cc-number",
  creditCardExpiryDate: "cc-exp",
  creditCardSecurityCode: "cc-csc",
};

export type TextFieldOptions = {
  /** Gives the text to keep: at each keystroke, and with `isLeaving` once more when the field is left or submitted. */
  formatter?: (text: string, isLeaving: boolean) => string;
  /** The longest text to keep. The input itself must have no `maxLength`: it would count a pasted blank. */
  maxLength?: number;
  /** Gets the text as it was typed. */
  onChange?: (text: string) => void;
  onFocus?: () => void;
  onBlur?: () => void;
  /** Enter keeps its own meaning. */
  multiline?: boolean;
};

/** Binds a text input to one field of the form around: spread `inputProps` on it, and `viewProps` on a view around it. */
export function useTextField(
  name: string,
  { formatter, maxLength, onChange, onFocus, onBlur, multiline }: TextFieldOptions = {},
) {
  const { fields, submit, clearFormError, getTextKind } = useFormActions();
  const { getFieldState, getValues } = useFormContext();
  const inputRef = useRef<TextInput>(null);
  const hadFormErrorAtFocus = useRef(false);
  const field = useField<string | null>(name, {
    input: { focus: () => inputRef.current?.focus(), complete },
  });
  const isLast = useSyncExternalStore(fields.subscribe, () => !fields.findNextInput(name));

  function complete(): void {
    const text: string = getValues(name);
    const completed = text && tidy(text, true);
    if (completed !== text) field.setValue(completed);
  }

  function tidy(text: string, isLeaving: boolean): string {
    const tidied = multiline ? text : tidyText(getTextKind(name), text, isLeaving);
    return formatter ? formatter(tidied, isLeaving) : tidied;
  }

  const enterProps = {
    returnKeyType: isLast ? "done" : "next",
    // The keyboard stays up between fields. A browser knows only the older of the two names.
    submitBehavior: "submit",
    blurOnSubmit: false,
    onSubmitEditing: () => (fields.findNextInput(name)?.focus ?? submit)(),
  } satisfies TextInputProps;

  return {
    error: field.error,
    viewProps: field.viewProps,
    inputProps: {
      ref: inputRef,
      value: field.value ?? "",
      autoComplete: AUTOFILL[name] ?? "off",
      ...(!multiline && enterProps),
      onChangeText(text: string) {
        onChange?.(text);
        field.setValue(fitLength(tidy(text, false), field.value ?? "", maxLength));
      },
      onFocus() {
        hadFormErrorAtFocus.current = getFieldState("root").invalid;
        onFocus?.();
      },
      onBlur() {
        onBlur?.();
        // A submit takes the focus away too, and a quick refusal may be there before this is heard of.
        if (hadFormErrorAtFocus.current) clearFormError();
        hadFormErrorAtFocus.current = false;
        complete();
        field.touch();
      },
    },
  };
}
